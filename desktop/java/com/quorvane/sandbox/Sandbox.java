package com.quorvane.sandbox;

import java.io.FileNotFoundException;
import java.io.FileOutputStream;
import java.io.PrintStream;
import java.nio.charset.StandardCharsets;
import java.util.Comparator;
import java.util.List;
import java.util.PriorityQueue;
import java.util.Queue;
import java.util.concurrent.ConcurrentLinkedQueue;
import java.util.function.Consumer;

/**
 * Stands in for what a phone offers: ads, a store, other apps. The game hears nothing from inside one of its own calls,
 * nor from another thread: what happens waits until the game asks for it with pump().
 */
public final class Sandbox {
    private static final int FRAMES_PER_SECOND = 60;

    private record Event(long frame, long number, Runnable code) {}

    private static final Queue<Event> EVENTS =
            new PriorityQueue<>(Comparator.comparingLong(Event::frame).thenComparingLong(Event::number));
    private static final Queue<Runnable> SOON = new ConcurrentLinkedQueue<>();

    private static final PrintStream LOG = openLog();

    private static long frame;
    private static long number;
    private static boolean away;
    private static String shown = "";

    private Sandbox() {}

    /** Once a frame, also while the game rests. Tells whether an ad or the store has the screen. */
    public static boolean pump() {
        ++frame;
        while (!EVENTS.isEmpty() && EVENTS.peek().frame() <= frame) {
            EVENTS.remove().code().run();
        }
        for (Runnable code; (code = SOON.poll()) != null; ) {
            code.run();
        }
        return away;
    }

    /** As after a start of the app, for tests that start the game again in one process. */
    public static void reset() {
        EVENTS.clear();
        SOON.clear();
        away = false;
        Ads.reset();
    }

    /** An ad or the store takes the screen. */
    static void leaveGame() {
        away = true;
    }

    /** At its end, however it went. */
    static void returnToGame() {
        away = false;
    }

    /** After the usual delay. It counts frames, so that a run without a display can be repeated exactly. */
    static void later(Runnable code) {
        long frames = Math.round(Settings.real("delay") * FRAMES_PER_SECOND);
        EVENTS.add(new Event(frame + Math.max(frames, 1), number++, code));
    }

    /** With the next pump(). From any thread. */
    static void soon(Runnable code) {
        SOON.add(code);
    }

    /** Lets the tester choose a button; the first means yes. Without windows the answer is given. */
    static void ask(String question, List<String> buttons, boolean given, Consumer<Boolean> answer) {
        if (Windows.exist()) {
            Windows.open("Sandbox", question, buttons, yes -> soon(() -> answer.accept(yes)));
        } else {
            later(() -> answer.accept(given));
        }
    }

    /** What a phone would show by itself, or open in another app. */
    public static void show(String title, String text) {
        shown = title + ": " + text;
        log(shown);
        if (Windows.exist()) {
            Windows.open(title, text, List.of("Close"), yes -> {});
        } else {
            new PrintStream(System.err, true, StandardCharsets.UTF_8).println(shown);
        }
    }

    /** The last of those, once; for tests. */
    public static String takeShown() {
        String last = shown;
        shown = "";
        return last;
    }

    /** Into sandbox.log in the player's folder, which each run begins anew. */
    public static void log(String line) {
        LOG.println(line);
    }

    private static PrintStream openLog() {
        try {
            String file = Settings.playerFolder().resolve("sandbox.log").toString();
            return new PrintStream(new FileOutputStream(file), true, StandardCharsets.UTF_8);
        } catch (FileNotFoundException unwritable) {
            return System.err;
        }
    }
}
