/** The reason that the backend gives when it takes no text that reads as phishing. `text` beside it is that text. */
export const PHISHING = 'phishing'
