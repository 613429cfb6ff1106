/*
 * Ties the server operation `createWorkspace` to its input and result types.
 */
import { serverOperation } from '../services/serverOperation.ts'

export const createWorkspace = serverOperation<
  { name: string; timezone: string; locale: string },
  { wsId: string }
>('createWorkspace')
