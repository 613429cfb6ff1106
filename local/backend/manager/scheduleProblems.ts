import type { Post } from '../../../shared/posts/post.ts'
import { type Language, languageOf } from '../../language.ts'
import { postProblems } from '../../publishing/postProblems.ts'
import type { PublishingServices } from '../../services.ts'

const TEXTS: Record<Language, { noChannel: string; past: string }> = {
  en: {
    noChannel: 'No channel is connected yet. Connect one under Channels.',
    past: 'Its time has passed. Choose a new one.',
  },
  sv: {
    noChannel: 'Ingen kanal är ansluten än. Anslut en under Kanaler.',
    past: 'Tiden har passerat. Välj en ny.',
  },
}

/** What keeps a post from going out at that time, in sentences for people. Empty when nothing does. */
export function scheduleProblems(
  services: PublishingServices,
  workspace: string,
  post: Post,
  at: Date,
): string[] {
  const texts = TEXTS[languageOf(services.records, workspace)]
  if (Object.keys(post.targets ?? {}).length === 0) return [texts.noChannel]
  const isPast = at.getTime() <= services.clock.now()
  return [...(isPast ? [texts.past] : []), ...Object.values(postProblems(services, workspace, post))]
}
