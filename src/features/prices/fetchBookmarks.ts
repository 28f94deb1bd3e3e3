import { createAction } from '@reduxjs/toolkit';

/** Loads the user's bookmarks anew, which articles are marked with. */
export const fetchBookmarks = createAction<{ silent: boolean }>('bookmarks/fetch');
