/*
 * Supplies the French wording for managing API keys: naming a key, choosing its scope, copying it
 * once after creation, and revoking it later. The entries follow that life cycle roughly from top
 * to bottom. All of it is constant text, checked against the type of the English table.
 */
import type { apikeys as apikeysEn } from '../../en/apps/apikeys.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The three scopes form a ladder, and each has a label plus a .text explanation that should change
 * together. Read modifies nothing; draft adds editing drafts and cancelling scheduled posts but
 * can never set a time; publish allows everything, including immediate posting. The creation text
 * warns that the key is displayed a single time, so that warning must stay clear. In the terminal
 * hint, « -s user » is a literal command option and must not be translated.
 */
export const apikeys: LanguagePackTexts<typeof apikeysEn> = {
  'apikeys.title': 'Clés API',
  'apikeys.intro':
    'Une clé donne à un agent (Meta Muse, ou Claude via le serveur MCP) ou à une intégration l’accès à cet espace de travail. Choisissez ce qu’elle permet de faire, et traitez-la comme un mot de passe.',
  'apikeys.ownerOnly': 'Seul le propriétaire de l’espace de travail peut gérer les clés API.',
  'apikeys.name': 'Nom',
  'apikeys.namePlaceholder': 'Claude Code sur mon Mac',
  'apikeys.create': 'Créer la clé',
  'apikeys.defaultName': 'Clé API',
  'apikeys.scope': 'Ce que la clé permet',
  'apikeys.scope.read': 'Lecture seule',
  'apikeys.scope.read.text':
    'Calendrier, canaux, profil de marque, médias et journal des publications. Rien n’est modifié.',
  'apikeys.scope.draft': 'Brouillons seulement',
  'apikeys.scope.draft.text':
    'Permet aussi de créer et de modifier des brouillons et d’annuler des publications programmées. Un brouillon créé ainsi ne peut jamais recevoir d’heure, donc rien n’est publié.',
  'apikeys.scope.publish': 'Programmer et publier',
  'apikeys.scope.publish.text':
    'Permet tout, y compris de programmer une publication et de publier immédiatement.',
  'apikeys.freshTitle': 'La clé « {name} » est créée',
  'apikeys.freshText':
    'Elle ne s’affiche qu’une fois. Si vous utilisez Claude Code, copiez la ligne ci-dessous. La clé s’y trouve déjà, et vous n’avez rien d’autre à conserver.',
  'apikeys.claudeCode': 'Ajouter à Claude Code',
  'apikeys.claudeCodeHint':
    'Collez-la dans un terminal. Elle fonctionne telle quelle : la clé est dedans, et Brindlemark héberge le serveur, donc rien n’est installé. « -s user » rend Brindlemark disponible dans tous les dossiers. Pour Cursor, Claude Desktop et d’autres applications, consultez la page d’aide sur le MCP.',
  'apikeys.onlyKey': 'Vous avez seulement besoin de la clé ? (Muse, Zapier, votre propre code)',
  'apikeys.done': 'C’est fait, je l’ai copiée',
  'apikeys.none': 'Aucune clé pour l’instant.',
  'apikeys.revoked': 'Révoquée',
  'apikeys.revoke': 'Révoquer',
  'apikeys.revokeConfirm': 'Révoquer « {name} » ? Tout ce qui l’utilise cesse aussitôt de fonctionner.',
  'apikeys.lastUsed': 'Dernière utilisation le {when}',
  'apikeys.neverUsed': 'Jamais utilisée',
  'apikeys.copied': 'Copié',
}
