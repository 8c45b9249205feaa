package game.shamblestorm;

import android.util.Log;
import java.io.File;
import java.io.FileInputStream;
import java.io.FileOutputStream;
import java.io.IOException;

/** The player's files. In texts for the page each letter stands for one byte. */
final class Saves {
    private static final String BYTES = "ISO-8859-1";

    private final File folder;

    Saves(File folder) { this.folder = folder; }

    /** All names, one a line; those in a folder begin with its name and a slash. */
    String list() {
        final StringBuilder names = new StringBuilder();
        list(folder, "", names);
        return names.toString();
    }

    private static void list(File folder, String before, StringBuilder names) {
        final File[] files = folder.listFiles();
        if (files == null) return;
        for (File file : files) {
            if (file.isDirectory()) list(file, before + file.getName() + "/", names);
            else names.append(before).append(file.getName()).append('\n');
        }
    }

    String read(String name) {
        try {
            final File file = place(name);
            final byte[] bytes = new byte[(int) file.length()];
            final FileInputStream stream = new FileInputStream(file);
            try {
                int at = 0, got;
                while (at < bytes.length && (got = stream.read(bytes, at, bytes.length - at)) > 0) at += got;
            } finally {
                stream.close();
            }
            return new String(bytes, BYTES);
        } catch (IOException failure) {
            return tell(failure, null);
        }
    }

    /** True once it lies on the phone's storage, whatever happens next. */
    boolean write(String name, String bytes) {
        try {
            final File file = place(name);
            file.getParentFile().mkdirs();
            final FileOutputStream stream = new FileOutputStream(file);
            try {
                stream.write(bytes.getBytes(BYTES));
                stream.getFD().sync();
            } finally {
                stream.close();
            }
            return true;
        } catch (IOException failure) {
            return tell(failure, false);
        }
    }

    boolean rename(String from, String to) {
        try {
            return place(from).renameTo(place(to));
        } catch (IOException failure) {
            return tell(failure, false);
        }
    }

    boolean remove(String name) {
        try {
            return place(name).delete();
        } catch (IOException failure) {
            return tell(failure, false);
        }
    }

    private File place(String name) throws IOException {
        final File file = new File(folder, name).getCanonicalFile();
        if (!file.getPath().startsWith(folder.getCanonicalPath() + File.separator)) throw new IOException("not ours: " + name);
        return file;
    }

    private static <T> T tell(IOException failure, T answer) {
        Log.e("Shamblestorm", "a save: " + failure.getMessage());
        return answer;
    }
}
