/** The apps that can work here, each with a guide that makes its key. */
export function AgentApps() {
  return null
}
