/*
 * Checks whether a post could be published at a given time, by passing the loaded post, the
 * current time and the workspace's suspension to the shared check. `buildPost` schedules a post
 * only if the returned list is empty.
 */
import { findScheduleProblems as problemsOf } from '../../../shared/posts/findScheduleProblems.ts'
import type { Post } from '../../../shared/posts/post.ts'
import { mainLanguageOf } from '../../language.ts'
import { loadPostForValidation } from '../../publishing/postProblems.ts'
import type { PublishingServices } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'

export function findScheduleProblems(
  services: PublishingServices,
  workspace: string,
  post: Post,
  at: Date,
  lang = mainLanguageOf(services.records, workspace),
): string[] {
  const { records, clock } = services
  return problemsOf(loadPostForValidation(services, workspace, post), {
    lang,
    at,
    now: clock.now(),
    isSuspended: getWorkspaceFlags(records, workspace).isSuspended,
  })
}
