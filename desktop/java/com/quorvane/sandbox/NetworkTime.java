package com.quorvane.sandbox;

import com.sun.net.httpserver.HttpServer;
import java.io.IOException;
import java.net.InetAddress;
import java.net.InetSocketAddress;
import java.nio.charset.StandardCharsets;

/** A server on this machine alone that tells the time, days ahead if the tester wants. */
public final class NetworkTime {
    private static final long DAY = 86_400_000;

    private NetworkTime() {}

    /** The server's address; empty when there can be none. */
    public static String serve() {
        try {
            HttpServer server = listen(Settings.number("timePort"));
            server.createContext("/", request -> {
                long fixed = (long) (Settings.real("fixedTime") * 1000);
                long time = (fixed > 0 ? fixed : System.currentTimeMillis()) + (long) (Settings.real("daysAhead") * DAY);
                byte[] answer = ("{\"servertimestamp\": " + time + "}").getBytes(StandardCharsets.US_ASCII);
                request.sendResponseHeaders(200, answer.length);
                request.getResponseBody().write(answer);
                request.close();
            });
            server.start();
            return "http://127.0.0.1:" + server.getAddress().getPort();
        } catch (IOException withoutNetwork) {
            return "";
        }
    }

    /** Another game may run already: then on any free port. */
    private static HttpServer listen(int port) throws IOException {
        try {
            return HttpServer.create(new InetSocketAddress(InetAddress.getLoopbackAddress(), port), 0);
        } catch (IOException taken) {
            return HttpServer.create(new InetSocketAddress(InetAddress.getLoopbackAddress(), 0), 0);
        }
    }
}
