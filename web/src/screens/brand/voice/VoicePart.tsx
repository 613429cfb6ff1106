/** How the business sounds: what the AI writes from. */
export function VoicePart() {
  return null
}
