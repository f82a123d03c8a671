#pragma once

// A payment was more than the purse held, and has only emptied it. Every screen asks first, so this tells of a fault.
inline constexpr char kNotificationOverdraft[] = "Overdraft";
