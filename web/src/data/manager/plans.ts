import { serverOperation } from '../../services/serverOperation.ts'

/** Has the agent propose a week of posts, from what is special about it. */
export const proposePlan = serverOperation<
  { wsId: string; brief: string; perWeek: number },
  { planId: string }
>('proposePlan')
