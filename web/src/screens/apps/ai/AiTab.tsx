/** What the AI of the workspace runs on, and what it costs. */
export function AiTab() {
  return null
}
