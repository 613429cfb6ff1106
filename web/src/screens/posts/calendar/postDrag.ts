/** Data type for the id of a dragged post. Browsers let only the drop target read the id. */
export const POST_DRAG_TYPE = 'text/brindlemark-post'
