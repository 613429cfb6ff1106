import type { Operations } from '../../call.ts'

/** Letting an app in that has sent its user here. */
export const agentConsent: Operations = {}
