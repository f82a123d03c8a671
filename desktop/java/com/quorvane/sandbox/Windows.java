package com.quorvane.sandbox;

import java.awt.AWTError;
import java.awt.EventQueue;
import java.awt.GraphicsEnvironment;
import java.awt.Toolkit;
import java.util.List;
import java.util.function.Consumer;
import javax.swing.JDialog;
import javax.swing.JOptionPane;

/** Small windows over the game, for a tester at a display. */
final class Windows {
    private static final boolean EXIST = Settings.flag("windows") && canOpen();

    private Windows() {}

    static boolean exist() {
        return EXIST;
    }

    private static boolean canOpen() {
        try {
            if (GraphicsEnvironment.isHeadless()) {
                return false;
            }
            Toolkit.getDefaultToolkit();
            return true;
        } catch (AWTError | LinkageError withoutWindows) {
            // A JDK may come without them.
            return false;
        }
    }

    /** Closing the window is as good as any button but the first. The answer comes on the windows' own thread. */
    static void open(String title, String text, List<String> buttons, Consumer<Boolean> closed) {
        EventQueue.invokeLater(() -> {
            JOptionPane pane = new JOptionPane(
                    text, JOptionPane.PLAIN_MESSAGE, JOptionPane.DEFAULT_OPTION, null, buttons.toArray());
            JDialog window = pane.createDialog(title);
            window.setAlwaysOnTop(true);
            window.setVisible(true);
            window.dispose();
            closed.accept(buttons.get(0).equals(pane.getValue()));
        });
    }
}
