import type { plan as planEn } from '../../en/manager/plan.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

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
  'plan.contested':
    'La même publication de ce plan a été modifiée ailleurs. Vous voyez votre version, qui n’est pas encore enregistrée.',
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
  'plan.discardRest': 'Jeter le reste',
  'plan.discardRestConfirm': 'Jeter le reste de ce plan ? Ce qui est déjà dans votre calendrier y reste.',
  'plan.drafts':
    'Il manque encore quelque chose : les publications qui ne peuvent pas encore partir sont devenues des brouillons, et chacune indique quoi faire.',
  'plan.early': 'La première publication part avant le début de cette semaine : {day}.',
  'plan.goOn': 'Continuer le plan de la semaine',
  'plan.mediaHint': 'Visuel suggéré',
  'plan.notFound': 'Plan introuvable.',
  'plan.notDecided': 'pas encore décidée',
  'plan.nothingApproved': 'Validez d’abord au moins une publication.',
  'plan.partlyApplied':
    'Ce que vous avez validé est dans votre calendrier. Le reste est toujours ici, et vous déciderez quand vous voudrez.',
  'plan.pickMedia': 'Ajouter des médias',
  'plan.promptBrief':
    'Quelque chose de particulier la semaine prochaine ? (événements, offres, thèmes). Laissez vide pour une semaine normale.',
  'plan.skip': 'Ignorer',
  'plan.skipped': 'ignorée',
  'plan.status.applied': 'Appliqué',
  'plan.status.proposed': 'Proposé',
  'plan.status.rejected': 'Jeté',
  'plan.status.replaced': 'Remplacé par un plan plus récent',
  'plan.subtitle':
    'Validez, modifiez ou ignorez chaque publication, ajoutez des médias, puis appliquez. Les publications validées sont programmées ; celles pour Instagram sans média sont enregistrées comme brouillons.',
  'plan.time': 'Heure',
  'plan.title': 'Plan de la semaine du {week}',
  'plan.tooLate':
    'Ces textes sont arrivés trop tard et n’ont pas été utilisés : leurs publications étaient déjà décidées. Copiez ce que vous voulez garder.',
  'plan.undecided':
    '{n} publications attendent encore votre décision. Elles restent dans le plan, pour que vous puissiez décider plus tard.',
  'plan.undecided.one':
    '{n} publication attend encore votre décision. Elle reste dans le plan, pour que vous puissiez décider plus tard.',
}
