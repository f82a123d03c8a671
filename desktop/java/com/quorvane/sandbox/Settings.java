package com.quorvane.sandbox;

import java.io.IOException;
import java.io.InputStreamReader;
import java.io.Reader;
import java.io.UncheckedIOException;
import java.nio.charset.StandardCharsets;
import java.nio.file.Path;
import java.util.Properties;

/** What stands in sandbox.properties. The host may override a value with a system property, "sandbox." before its name. */
public final class Settings {
    private static final Properties FILE = read();

    private Settings() {}

    /** Empty when it is not set. */
    public static String text(String name) {
        return System.getProperty("sandbox." + name, FILE.getProperty(name, ""));
    }

    public static double real(String name) {
        String text = text(name);
        return text.isEmpty() ? 0 : Double.parseDouble(text);
    }

    public static int number(String name) {
        return (int) real(name);
    }

    public static boolean flag(String name) {
        return Boolean.parseBoolean(text(name));
    }

    static Path playerFolder() {
        return Path.of(text("folder"));
    }

    private static Properties read() {
        Properties settings = new Properties();
        try (Reader file = new InputStreamReader(
                Settings.class.getResourceAsStream("/sandbox.properties"), StandardCharsets.UTF_8)) {
            settings.load(file);
        } catch (IOException unreadable) {
            throw new UncheckedIOException(unreadable);
        }
        return settings;
    }
}
