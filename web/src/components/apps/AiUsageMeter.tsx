interface AiUsageMeterProps {
  /** Also tells of all the owner's workspaces where there is only this one. */
  withTotal?: boolean
}

/** What the AI has cost this month. */
export function AiUsageMeter(_props: AiUsageMeterProps) {
  return null
}
