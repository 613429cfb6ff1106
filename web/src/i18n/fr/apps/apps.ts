/*
 * Supplies the French wording for a page that links other applications to the product. One part
 * covers importing contacts from a file or a mailing service; the other walks the user through
 * choosing an access level, copying a key and pasting it into an AI application. The setup entries
 * hold the steps common to these applications, while entries under each application's own prefix
 * hold its name, pitch, suggested key name and numbered instructions. The table contains no logic
 * and is checked against the type of the English one.
 */
import type { apps as appsEn } from '../../en/apps/apps.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Several sentences quote other entries, so those labels must change together: the text after
 * setup names « Terminé » and « Vos clés », the Muse level note points to « Avancé », and the
 * key-first hint relies on copying the key being step 2. Menu names, file names and
 * BRINDLEMARK_API_KEY are literals the user must find or type exactly. Key names with {device}
 * read naturally with the fallback, giving « Claude sur cet ordinateur ». A step ending in a colon
 * introduces something shown after it, so its text should keep that ending.
 */
export const apps: LanguagePackTexts<typeof appsEn> = {
  'apps.contacts.title': 'Importez vos contacts',
  'apps.contacts.text':
    'Transférez les contacts de votre liste e-mail dans Brindlemark. Rien n’est supprimé dans l’autre application.',
  'apps.csv.name': 'Fichier CSV',
  'apps.csv.text':
    'Kit, MailerLite, Shopify et d’autres : enregistrez-y votre liste au format CSV, puis importez-la ici.',
  'apps.brevo.name': 'Brevo',
  'apps.brevo.text':
    'Importez vos contacts directement depuis Brevo avec une clé API. Les personnes désabonnées le restent.',
  'apps.klaviyo.name': 'Klaviyo',
  'apps.klaviyo.text':
    'Importez vos profils directement depuis Klaviyo avec une clé en lecture seule. Les personnes désabonnées le restent.',
  'apps.work.title': 'Travaillez dans Brindlemark depuis une autre application',
  'apps.work.text':
    'Laissez une application d’IA que vous utilisez déjà lire votre calendrier et rédiger des publications dans Brindlemark. Chaque application reçoit sa propre clé, et vous choisissez ce qu’elle peut faire.',
  'apps.advanced.title': 'Avancé : créer une clé à la main',
  'apps.advanced.text':
    'Pour votre propre code, ou une autre application capable d’envoyer des requêtes web. Vous choisissez vous-même le nom et le niveau.',
  'apps.keys.title': 'Vos clés',
  'apps.keys.text':
    'Chaque application que vous connectez reçoit une clé, qui s’affiche ici. Révoquez une clé, et l’application cesse aussitôt de fonctionner dans Brindlemark.',
  'apps.keys.created': 'Créée le {when}',
  'apps.keys.revokeNamed': 'Révoquer {name}',
  'apps.setup.open': 'Commencer',
  'apps.setup.step1': 'Choisissez ce que l’application peut faire',
  'apps.setup.step2': 'Copiez votre clé',
  'apps.setup.step3': 'Collez-la dans {app}',
  'apps.setup.recommended': 'Recommandé',
  'apps.level.read': 'Elle peut consulter vos publications et votre calendrier, sans rien modifier.',
  'apps.level.draft':
    'Elle peut rédiger des brouillons. Rien n’est publié tant que vous n’avez rien programmé.',
  'apps.level.publish': 'Elle peut aussi programmer et publier sans vous demander.',
  'apps.setup.keyName': 'Le nom de la clé',
  'apps.setup.keyNameHint': 'Le nom vous aide à retrouver la clé plus tard. Changez-le si vous voulez.',
  'apps.setup.make': 'Créer ma clé',
  'apps.setup.copyKey': 'Copier la clé',
  'apps.setup.shownOnce': 'Affichée une seule fois. Traitez-la comme un mot de passe.',
  'apps.setup.pasteThis': 'Texte à coller',
  'apps.setup.keyFirst': 'Créez d’abord votre clé à l’étape 2. Elle s’ajoutera au texte à coller.',
  'apps.setup.done': 'Terminé',
  'apps.setup.cancel': 'Fermer',
  'apps.setup.help': 'L’aide complète pour {app}',
  'apps.setup.afterDone':
    'Une fois que vous avez cliqué sur Terminé, la clé reste masquée. Vous la retrouvez par son nom sous Vos clés, où vous pouvez la révoquer.',
  'apps.device.unknown': 'cet ordinateur',
  'apps.muse.name': 'Meta Muse',
  'apps.muse.text':
    'L’agent d’IA de Meta. Il peut lire votre calendrier et rédiger des brouillons sur le ton de votre marque.',
  'apps.muse.keyName': 'Meta Muse',
  'apps.muse.levelNote':
    'Muse commence avec des brouillons, donc rien n’est publié sans vous. Pour un autre niveau, créez une clé à la main sous Avancé, en bas de la page.',
  'apps.muse.step1': 'Ouvrez Muse et envoyez ce message :',
  'apps.muse.step2':
    'Quand Muse demande la clé, placez-la dans le Secure Credentials Store de Muse sous le nom BRINDLEMARK_API_KEY. Ne collez jamais la clé dans la discussion.',
  'apps.muse.step3': 'Quand Sentinel le demande, autorisez la connexion à {host}.',
  'apps.muse.step4':
    'Essayez : demandez à Muse ce qu’il y a dans votre calendrier Brindlemark la semaine prochaine.',
  'apps.claude.name': 'Claude',
  'apps.claude.text':
    'Planifiez et rédigez des publications en discutant avec Claude, dans Claude Desktop ou Claude Code.',
  'apps.claude.keyName': 'Claude sur {device}',
  'apps.claude.which': 'Quelle application Claude ?',
  'apps.claude.desktop.name': 'Claude Desktop',
  'apps.claude.code.name': 'Claude Code',
  'apps.claude.desktop.step1':
    'Claude Desktop a besoin du programme npx sur l’ordinateur. Il est fourni avec Node.js, à télécharger sur nodejs.org.',
  'apps.claude.desktop.step2':
    'Dans Claude Desktop, ouvrez Settings, puis Developer, puis Edit Config. Un fichier nommé claude_desktop_config.json s’ouvre.',
  'apps.claude.desktop.step3':
    'Collez ceci dans le fichier et enregistrez. Si le fichier contient déjà d’autres serveurs, placez la partie Brindlemark à côté d’eux.',
  'apps.claude.desktop.step4':
    'Quittez Claude Desktop, rouvrez-le et demandez ce qu’il y a dans votre calendrier Brindlemark.',
  'apps.claude.code.step1': 'Ouvrez un terminal et collez cette ligne. Votre clé s’y trouve déjà.',
  'apps.claude.code.step2':
    'Appuyez sur Entrée, lancez Claude Code et demandez ce qu’il y a dans votre calendrier Brindlemark.',
  'apps.chatgpt.name': 'ChatGPT',
  'apps.chatgpt.text':
    'Créez votre propre GPT, qui lit votre calendrier et rédige des publications dans Brindlemark.',
  'apps.chatgpt.keyName': 'ChatGPT',
  'apps.chatgpt.step1':
    'Ouvrez l’éditeur de GPT dans ChatGPT et choisissez Configure. Il faut un abonnement ChatGPT payant pour avoir son propre GPT.',
  'apps.chatgpt.step2': 'Donnez un nom à votre GPT, par exemple Brindlemark.',
  'apps.chatgpt.step3':
    'Tout en bas, appuyez sur Create new action, puis sur Import from URL, et collez cette adresse :',
  'apps.chatgpt.step4':
    'Sous Authentication, choisissez API Key, puis Auth Type Bearer. Collez votre clé et enregistrez.',
  'apps.chatgpt.step5':
    'Pour finir, appuyez sur Create et choisissez Only me. Toute personne avec qui vous partageriez ce GPT travaillerait dans Brindlemark avec votre clé.',
  'apps.chatgpt.step6':
    'Essayez : demandez ce qu’il y a dans votre calendrier Brindlemark la semaine prochaine.',
  'apps.codex.name': 'Codex',
  'apps.codex.text':
    'L’agent de programmation d’OpenAI. Planifiez et rédigez des brouillons depuis le terminal ou votre éditeur de code.',
  'apps.codex.keyName': 'Codex sur {device}',
  'apps.codex.step1':
    'Ouvrez le fichier config.toml dans le dossier .codex de votre dossier personnel. Créez-le s’il n’existe pas.',
  'apps.codex.step2': 'Collez ceci à la fin du fichier et enregistrez.',
  'apps.codex.step3':
    'Redémarrez Codex et demandez ce qu’il y a dans votre calendrier Brindlemark. Codex lit ce fichier partout : dans le terminal, dans l’éditeur de code et dans l’application ChatGPT pour ordinateur.',
  'apps.cursor.name': 'Cursor',
  'apps.cursor.text':
    'L’éditeur de code avec IA. Demandez dans son chat de planifier et de rédiger des brouillons dans Brindlemark.',
  'apps.cursor.keyName': 'Cursor sur {device}',
  'apps.cursor.step1':
    'Ouvrez le fichier mcp.json dans le dossier .cursor de votre dossier personnel. Créez-le s’il n’existe pas.',
  'apps.cursor.step2':
    'Collez ceci dans le fichier et enregistrez. S’il contient déjà d’autres serveurs, placez la partie Brindlemark à côté d’eux.',
  'apps.cursor.step3':
    'Redémarrez Cursor et demandez dans son chat ce qu’il y a dans votre calendrier Brindlemark.',
}
