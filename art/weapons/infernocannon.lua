-- Spits fire that takes its time.
infernocannon()
