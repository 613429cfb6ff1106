import type { Post } from '../../../shared/posts/post.ts'
import { scheduleProblems as problemsOf } from '../../../shared/posts/scheduleProblems.ts'
import { languageOf } from '../../language.ts'
import { checkedPost } from '../../publishing/postProblems.ts'
import type { PublishingServices } from '../../services.ts'

/** What keeps a post from going out at that time, in the workspace's language. */
export function scheduleProblems(
  services: PublishingServices,
  workspace: string,
  post: Post,
  at: Date,
): string[] {
  const { records, clock } = services
  return problemsOf(checkedPost(services, workspace, post), {
    lang: languageOf(records, workspace),
    at,
    now: clock.now(),
    isSuspended: records.get(workspace)?.suspended === true,
  })
}
