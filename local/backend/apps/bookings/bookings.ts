import type { Operations } from '../../call.ts'

/** A workspace's booking systems. */
export const bookings: Operations = {}
