/**
 * Key of the drag data: `PostChip` writes a post's id under it, `DayGrid` reads it.
 */
export const POST_DRAG_TYPE = 'text/brindlemark-post'
