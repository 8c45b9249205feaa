package game.shamblestorm;

import android.view.View;
import android.view.WindowInsets;
import java.util.Locale;

/** The part of the screen that a camera covers. Phones older than Android 9 have none, and no words for it. */
final class Notch {
    private Notch() {}

    /** Shares of the left, lower, right and upper edge. */
    static String of(View view, WindowInsets insets) {
        if (insets == null) return "0 0 0 0";
        try {
            final Object cutout = WindowInsets.class.getMethod("getDisplayCutout").invoke(insets);
            if (cutout == null || view.getWidth() == 0 || view.getHeight() == 0) return "0 0 0 0";
            final float width = view.getWidth(), height = view.getHeight();
            return String.format(Locale.ROOT, "%f %f %f %f", inset(cutout, "Left") / width,
                inset(cutout, "Bottom") / height, inset(cutout, "Right") / width, inset(cutout, "Top") / height);
        } catch (ReflectiveOperationException old) {
            return "0 0 0 0";
        }
    }

    private static int inset(Object cutout, String edge) throws ReflectiveOperationException {
        return (Integer) cutout.getClass().getMethod("getSafeInset" + edge).invoke(cutout);
    }
}
