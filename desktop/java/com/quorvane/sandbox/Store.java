package com.quorvane.sandbox;

import com.quorvane.Driftwell.QVJniHelper;
import java.io.IOException;
import java.io.Reader;
import java.io.Writer;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.Arrays;
import java.util.List;
import java.util.Properties;
import java.util.UUID;

/** Sells everything for nothing. What can be bought only once is remembered in the player's folder. */
public final class Store {
    private static final int CANCELLED = 1;

    private static final StringBuilder SALES = new StringBuilder();

    private Store() {}

    /** For tests: the product and transaction of each answer since the last call; "-" for none, when it was refused. */
    public static String takeSales() {
        String sales = SALES.toString();
        SALES.setLength(0);
        return sales;
    }

    public static void tellPrices(String[] products) {
        Sandbox.later(() -> {
            String error = Settings.text("priceError");
            if (!error.isEmpty()) {
                QVJniHelper.updateAllLocalizedPriceFailed(error);
                return;
            }
            String[] priced = Arrays.stream(products).filter(id -> !price(id).isEmpty()).toArray(String[]::new);
            QVJniHelper.didUpdateAllLocalizedPrice(
                    priced, Arrays.stream(priced).map(Store::price).toArray(String[]::new));
        });
    }

    private static String price(String product) {
        return Settings.text("price." + product);
    }

    public static void sell(String product) {
        Sandbox.leaveGame();
        Sandbox.ask("Buy " + product + "?", List.of("Buy", "Cancel"), Settings.flag("buys"), bought -> {
            String transaction = bought ? transaction(product) : "-";
            SALES.append(product).append(' ').append(transaction).append(' ');
            if (bought) {
                QVJniHelper.didPurchaseProduct(product, transaction);
            } else {
                QVJniHelper.purchaseProductFailed(product, "Cancelled", CANCELLED);
            }
            Sandbox.returnToGame();
        });
    }

    /** What was bought for good is the same purchase again, which the game pays only after it has lost its save. */
    private static String transaction(String product) {
        String fresh = UUID.randomUUID().toString();
        if (QVJniHelper.isConsumableProduct(product)) {
            return fresh;
        }
        Path file = Settings.playerFolder().resolve("purchases.properties");
        Properties purchases = new Properties();
        try {
            if (Files.exists(file)) {
                try (Reader saved = Files.newBufferedReader(file)) {
                    purchases.load(saved);
                }
            }
            if (purchases.putIfAbsent(product, fresh) == null) {
                try (Writer saved = Files.newBufferedWriter(file)) {
                    purchases.store(saved, null);
                }
            }
        } catch (IOException unwritable) {
            Sandbox.log("purchases are not remembered: " + unwritable);
        }
        return purchases.getProperty(product, fresh);
    }
}
