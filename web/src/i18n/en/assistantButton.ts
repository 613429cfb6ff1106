/**
 * Label for the button that opens the help assistant.
 */
export const assistantButton = { 'assistant.open': 'Help' }
