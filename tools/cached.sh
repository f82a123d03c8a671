#!/bin/sh
# Runs the compiler through ccache. Paths count from the root, so that work trees share what was compiled.
export CCACHE_BASEDIR="${0%/tools/*}" CCACHE_NOHASHDIR=1
export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
# A precompiled header goes before it is made again: ccache would look at it in place of the headers that have changed.
# And one made before a comment changed would include that header twice: CCACHE_DEPEND compares the comments, too.
for word; do
    case "$last $word" in "-o "*.gch) rm -f "$word" && export CCACHE_DEPEND=1 ;; esac
    last=$word
done
exec ccache "$@"
