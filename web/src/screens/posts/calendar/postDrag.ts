/** Under this type a dragged post carries its id, which the browser shows only to whoever it is dropped on. */
export const POST_DRAG_TYPE = 'text/brindlemark-post'
