/*
 * French wording for the checklist of first steps. The steps `channel`, `brand` and `post` each
 * have a title, a `Text` explanation and a `Go` button label.
 */
import type { start as startEn } from '../../en/workspaces/start.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * In 'start.subtitle' the progress is filled in, so 1 and 3 give "Fait : 1 sur 3", but "Trois
 * étapes" is fixed. Adding a step therefore means editing the sentence as well.
 */
export const start: LanguagePackTexts<typeof startEn> = {
  'start.title': 'Premiers pas',
  'start.subtitle': 'Fait : {n} sur {total}. Trois étapes jusqu’à votre première publication programmée.',
  'start.done': 'Fait',
  'start.dismiss': 'Masquer cette liste',
  'start.channel': 'Connectez Instagram et Facebook',
  'start.channelText':
    'Brindlemark publie sur les comptes que vous connectez. Dans la fenêtre de Facebook, autorisez toutes vos Pages.',
  'start.channelGo': 'Connecter',
  'start.brand': 'Définissez le ton de votre marque',
  'start.brandText':
    'Laissez Brindlemark lire votre site web et vos publications récentes : chaque brouillon vous ressemblera.',
  'start.brandGo': 'Ton de la marque',
  'start.post': 'Écrivez votre première publication',
  'start.postText':
    'Écrivez-la vous-même, ou laissez Claude la rédiger à partir d’un court brief. Choisissez une heure, et elle partira toute seule.',
  'start.postGo': 'Nouvelle publication',
}
