import type { Post } from '../../../shared/posts/post.ts'
import { scheduleProblems as problemsOf } from '../../../shared/posts/scheduleProblems.ts'
import { languageOf } from '../../language.ts'
import { checkedPost } from '../../publishing/postProblems.ts'
import type { PublishingServices } from '../../services.ts'
import { standingOf } from '../../standing.ts'

/** The reasons why a post can't be published at `at`, by default in the workspace's language. */
export function scheduleProblems(
  services: PublishingServices,
  workspace: string,
  post: Post,
  at: Date,
  lang = languageOf(services.records, workspace),
): string[] {
  const { records, clock } = services
  return problemsOf(checkedPost(services, workspace, post), {
    lang,
    at,
    now: clock.now(),
    isSuspended: standingOf(records, workspace).isSuspended,
  })
}
