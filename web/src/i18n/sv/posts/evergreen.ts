/*
 * Swedish texts for recurring posts, which return on chosen days with a newly written text. They
 * cover marking a post, setting the schedule, choosing what happens on a return, and reporting how
 * the last run went. The type ties the keys to the English ones, but it can't compare placeholders
 * or meaning.
 */
import type { evergreen as evergreenEn } from '../../en/posts/evergreen.ts'

/**
 * Some texts send the reader to tabs by name, `Publicerade` and `Utkast`, which are the labels of
 * `queue.tab.published` and `queue.tab.drafts`; rename them together. The four `evergreen.last`
 * texts share the placeholder `{when}` and differ in outcome: failed, made, none rested long
 * enough, or skipped because of suspension. The hint for automatic publishing also names its
 * exceptions, TikTok posts and texts that couldn't be rewritten, which wait as drafts.
 */
export const evergreen: Record<keyof typeof evergreenEn, string> = {
  'evergreen.badge': 'Återkommande',
  'evergreen.count': 'Har kommit tillbaka {n} gånger, senast {when}',
  'evergreen.days': 'Dessa dagar',
  'evergreen.emptyText': 'Öppna Publicerade och tryck på Återkommande på ett inlägg som gick bra.',
  'evergreen.emptyTitle': 'Inga återkommande inlägg än',
  'evergreen.gap': 'Låt ett inlägg vila minst',
  'evergreen.gapDays': '{n} dagar',
  'evergreen.hour': 'Timme',
  'evergreen.intro':
    'Inlägg som fortfarande håller ger nya gillanden när de publiceras igen. Märk ett inlägg i Publicerade som återkommande och välj dagar, så tar Brindlemark tillbaka ett av dem varje sådan dag med en ny text i er ton.',
  'evergreen.last.failed': 'Senast ({when}) gick något fel. Det blir ett nytt försök nästa gång.',
  'evergreen.last.made': 'Senast ({when}) kom ett inlägg tillbaka.',
  'evergreen.last.none': 'Senast ({when}) hade inget inlägg vilat tillräckligt länge.',
  'evergreen.last.skipped': 'Senast ({when}) kom inget tillbaka eftersom arbetsytan är avstängd.',
  'evergreen.mark': 'Återkommande',
  'evergreen.markHint': 'Låt inlägget komma tillbaka de dagar du har valt',
  'evergreen.marked': 'Återkommande på',
  'evergreen.markedHint': 'Inlägget kommer tillbaka av sig självt. Tryck för att stoppa det.',
  'evergreen.minute': 'Minut',
  'evergreen.mode': 'När ett inlägg kommer tillbaka',
  'evergreen.mode.draft': 'Lägg det i Utkast så att jag kan läsa det',
  'evergreen.mode.draftHint': 'Du läser den nya texten och schemalägger eller publicerar sedan.',
  'evergreen.mode.publish': 'Publicera det av sig självt',
  'evergreen.mode.publishHint':
    'Det publiceras några minuter senare. Ett inlägg för TikTok, eller ett vars text inte gick att skriva om, väntar ändå i Utkast.',
  'evergreen.never': 'Har inte kommit tillbaka än',
  'evergreen.next': 'Nästa gång: {when}.',
  'evergreen.note.ai_failed':
    'Texten gick inte att skriva om (AI-budgeten kan vara slut). Formulera om den innan du publicerar.',
  'evergreen.note.needs_you':
    'Det här behöver dig innan det publiceras: en TikTok-inställning eller en kanal att ansluta igen.',
  'evergreen.off': 'Schemat är avstängt.',
  'evergreen.on': 'Ta tillbaka återkommande inlägg enligt ett schema',
  'evergreen.posts': 'Återkommande inlägg ({n})',
  'evergreen.remove': 'Ta bort',
  'evergreen.save': 'Spara',
  'evergreen.saved': 'Sparat',
  'evergreen.time': 'Klockan',
  'evergreen.title': 'Återkommande inlägg',
}
