/*
 * Contains the French text for a proposed week of posts: asking for it, judging each post, then
 * applying or discarding the whole plan. Approving and applying are separate steps in the wording:
 * choices are lost if the user leaves before applying, and skipped posts are not created. The
 * status labels are masculine because they describe "le plan".
 */
import type { plan as planEn } from '../../en/manager/plan.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The subtitle promises that approved posts are scheduled, except Instagram posts without media,
 * which become drafts; keep it in step with what applying does. Day keys are English weekday names
 * in alphabetical order, so their position here is not the order of the week. The confirmation has
 * two forms: {n} of 3 reads "Créer 3 publications", and the .one entry with 1 reads "Créer 1
 * publication". {week} follows "du", so it needs a value that reads well there, such as a day and
 * month.
 */
export const plan: LanguagePackTexts<typeof planEn> = {
  'plan.applied':
    'Les publications validées sont dans votre calendrier. Celles que vous avez ignorées n’ont pas été créées.',
  'plan.apply': 'Appliquer les validées ({n})',
  'plan.applyConfirm': 'Créer {n} publications à partir de ce plan ?',
  'plan.applyConfirm.one': 'Créer {n} publication à partir de ce plan ?',
  'plan.approve': 'Valider',
  'plan.briefGo': 'Proposer une semaine',
  'plan.briefPlaceholder': 'Par exemple : offre d’automne sur la couleur, fermé jeudi',
  'plan.button': 'Planifier la semaine prochaine',
  'plan.buttonHint':
    'Recevez une proposition de publications pour la semaine prochaine, à valider une par une',
  'plan.day.friday': 'Vendredi',
  'plan.day.monday': 'Lundi',
  'plan.day.saturday': 'Samedi',
  'plan.day.sunday': 'Dimanche',
  'plan.day.thursday': 'Jeudi',
  'plan.day.tuesday': 'Mardi',
  'plan.day.wednesday': 'Mercredi',
  'plan.discard': 'Jeter le plan',
  'plan.discardConfirm':
    'Jeter ce plan hebdomadaire ? Rien n’est programmé et aucune publication n’est créée. Vous pouvez replanifier la semaine quand vous voulez.',
  'plan.discarded':
    'Vous avez jeté ce plan. Rien n’a été programmé et aucune publication n’a été créée. Planifiez une autre semaine depuis le calendrier quand vous voulez.',
  'plan.mediaHint': 'Visuel suggéré',
  'plan.notApplied':
    'Vos choix pour cette semaine ne sont pas encore appliqués. Si vous quittez la page, ils sont perdus.',
  'plan.notFound': 'Plan introuvable.',
  'plan.nothingApproved': 'Validez d’abord au moins une publication.',
  'plan.pickMedia': 'Ajouter des médias',
  'plan.promptBrief':
    'Quelque chose de particulier la semaine prochaine ? (événements, offres, thèmes). Laissez vide pour une semaine normale.',
  'plan.skip': 'Ignorer',
  'plan.status.applied': 'Appliqué',
  'plan.status.proposed': 'Proposé',
  'plan.status.rejected': 'Jeté',
  'plan.subtitle':
    'Validez, modifiez ou ignorez chaque publication, ajoutez des médias, puis appliquez. Les publications validées sont programmées ; celles pour Instagram sans média sont enregistrées comme brouillons.',
  'plan.time': 'Heure',
  'plan.title': 'Plan de la semaine du {week}',
}
