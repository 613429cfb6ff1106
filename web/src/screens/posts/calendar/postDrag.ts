/** Data type for the id of a dragged post. Until the drop, browsers reveal only the type, not the id. */
export const POST_DRAG_TYPE = 'text/brindlemark-post'
