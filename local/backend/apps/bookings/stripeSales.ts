import type { Operations } from '../../call.ts'

/** What a workspace sells through its Stripe payment links. */
export const stripeSales: Operations = {}
