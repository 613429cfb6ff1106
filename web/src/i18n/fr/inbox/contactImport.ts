/*
 * Supplies the French texts for importing contacts, either from a CSV file or directly from
 * another tool with an API key. They follow the import in order: choose a source, match columns,
 * see what was found, state how people agreed to e-mails, run it and read the result. Rows and
 * people have their own status and reason texts, which explain why someone was added without
 * e-mails or skipped. Most entries are written here, while column texts and tool names are spread
 * in from shared modules. The support address comes from config when the module loads.
 */
import { TOOL_COLUMN_TEXTS } from '../../../../../shared/inbox/contactImport/toolColumnTexts.ts'
import { config } from '../../../config.ts'
import type { contactImport as contactImportEn } from '../../en/inbox/contactImport.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'
import { toolNames } from '../../properNames.ts'

/**
 * Suffixes select a variant: .api replaces "le fichier" with the tool in {name}, .one is the
 * singular, and both combine as .api.one. import.spot.showFew.one drops {n}, so it suits exactly
 * one person. In the backtick strings, ${config.supportEmail} is filled at load, but {name} stays
 * as text for later, as in import.result.failedWhy.stuck.api. Spread order matters: a key written
 * below a spread overrides the same key from it, and a spread overrides keys above it. The 25 Mo
 * limit appears in both import.file.limits and import.file.tooBig and must agree.
 */
export const contactImport: LanguagePackTexts<typeof contactImportEn> = {
  'import.api.all': 'Tous les contacts de {name}',
  'import.api.allCount': 'Tous les contacts de {name} ({n} personnes)',
  'import.api.allCount.one': 'Tous les contacts de {name} ({n} personne)',
  'import.api.allTooBig': 'Tous les contacts de {name} ({n} personnes, trop pour un seul import)',
  'import.api.allUnknown':
    '{name} ne dit pas combien de personnes cela représente. Un gros compte peut en contenir plus que les {n} importées à la fois. L’import s’arrête alors à cette limite et vous le signale, et vous pouvez choisir une seule liste à la place.',
  'import.api.brevo.ip':
    'Brevo signale que la demande vient d’une nouvelle adresse IP ? Dans Brevo, ouvrez Sécurité, puis IP autorisées, désactivez le blocage pour les clés API le temps de l’import, et réessayez.',
  'import.api.brevo.note':
    'Brevo n’a pas de clé en lecture seule. Brindlemark utilise la vôtre uniquement pour lire vos contacts, et l’oublie dès qu’il les a. Supprimez la clé dans Brevo quand vous avez terminé.',
  'import.api.brevo.step1': 'Dans Brevo, ouvrez Paramètres. Ouvrez ensuite SMTP & API, puis Clés API.',
  'import.api.brevo.step2':
    'Cliquez sur Générer une nouvelle clé API. Nommez la clé Brindlemark et faites-la expirer au bout de 7 jours.',
  'import.api.brevo.step3': 'Copiez la clé et collez-la ci-dessous. Elle commence par xkeysib-.',
  'import.api.cap':
    'Un import contient {n} personnes au maximum. S’il y en a plus, il s’arrête et vous le signale.',
  'import.api.everyone': 'Tous les contacts',
  'import.api.everyoneIn': 'Tous les contacts de {name}',
  'import.api.fetching': 'Récupération de vos contacts depuis {name} : {n} pour l’instant.',
  'import.api.fetchingHint':
    'Une grande liste prend une minute ou deux. Vous pouvez quitter cette page. Rien n’est encore enregistré dans vos contacts.',
  'import.api.fixed':
    'Qui a dit oui, qui est parti et quand chacun s’est inscrit : tout cela vient directement de {name}. Ces colonnes restent telles quelles.',
  'import.api.intro':
    'Brindlemark peut lire vos contacts directement dans {name}. Pour cela, il vous faut une clé de {name}. Voici comment la créer :',
  'import.api.key': 'Votre clé API de {name}',
  'import.api.klaviyo.note':
    'Brindlemark se sert de la clé uniquement pour lire vos contacts, et l’oublie dès qu’il les a. Vous pouvez supprimer la clé dans Klaviyo quand vous avez terminé.',
  'import.api.klaviyo.step1': 'Dans Klaviyo, ouvrez Settings. Ouvrez ensuite API keys.',
  'import.api.klaviyo.step2':
    'Cliquez sur Create Private API Key et choisissez Read-only key. Ou choisissez Custom key et donnez-lui l’accès Read à Lists et Profiles.',
  'import.api.klaviyo.step3': 'Copiez la clé et collez-la ci-dessous. Elle commence par pk_.',
  'import.api.leftNote':
    'Si vous prenez tous les contacts, une personne qui a quitté l’une de vos listes est importée comme désabonnée. Pour garder les personnes qui ont quitté une liste mais sont restées sur une autre, importez une liste à la fois.',
  'import.api.listCount': '{name} ({n} personnes)',
  'import.api.listCount.one': '{name} ({n} personne)',
  'import.api.loading': 'Chargement de vos contacts...',
  'import.api.locked': 'Défini par {name}',
  'import.api.name': '{list} ({name})',
  'import.api.none': 'Nous n’avons trouvé aucune liste. Vous pouvez quand même importer tous les contacts.',
  'import.api.pick': 'Qui voulez-vous importer ?',
  'import.api.show': 'Afficher mes listes',
  'import.api.start': 'Récupérer ces contacts',
  'import.api.tooBig': '{name} ({n} personnes, trop pour un seul import)',
  'import.attest':
    'Les personnes qui reçoivent mes e-mails les ont demandés, par exemple sur mon site web, dans mon établissement ou lors d’un achat. Cette liste n’a été ni achetée, ni louée, ni empruntée, ni copiée d’une autre source. Je peux montrer quand et comment chaque personne a dit oui, si on me le demande. Si ce n’est pas vrai, Brindlemark peut mettre en pause ou arrêter mes e-mails.',
  'import.back': 'Retour aux contacts',
  'import.cancel': 'Annuler cet import',
  ...TOOL_COLUMN_TEXTS.fr,
  'import.file.choose': 'Choisir un fichier CSV',
  'import.file.empty':
    'Nous n’avons trouvé aucune ligne dans ce fichier. Vérifiez que c’est un fichier CSV, avec le nom des colonnes sur la première ligne.',
  'import.file.how': 'Comment exporter depuis Mailchimp, Brevo, Klaviyo et d’autres',
  'import.file.limits':
    'Jusqu’à 25 Mo et {n} lignes. Virgule ou point-virgule, tous les tableurs conviennent.',
  'import.file.name': 'Fichier : {name}',
  'import.file.notCsv':
    'Ce n’est pas un fichier CSV. Si c’est une feuille de calcul, enregistrez-la d’abord au format CSV. Choisissez ensuite le nouveau fichier.',
  'import.file.notSent': 'Impossible d’envoyer le fichier.',
  'import.file.platform': 'Ce fichier ressemble à un export de {name}.',
  'import.file.reading': 'Lecture du fichier...',
  'import.file.text':
    'Exportez les contacts de votre ancien outil dans un fichier CSV. Choisissez ensuite le fichier ici.',
  'import.file.tooBig':
    'Le fichier dépasse 25 Mo. Divisez-le en fichiers plus petits et importez-les un par un.',
  'import.file.tooMany': 'Le fichier contient plus de {n} lignes. Divisez-le en fichiers plus petits.',
  'import.file.tooWide':
    'Le fichier contient plus de 100 colonnes. Supprimez celles dont vous n’avez pas besoin et réessayez.',
  'import.file.unclosed':
    'Un guillemet n’est jamais refermé dans le fichier, nous ne pouvons donc pas lire les lignes. Enregistrez-le à nouveau au format CSV depuis votre tableur.',
  'import.file.unreadable':
    'Votre appareil n’a pas pu lire le fichier. S’il est dans le cloud, téléchargez-le d’abord. Choisissez-le ensuite à nouveau.',
  'import.file.uploading': 'Envoi du fichier : {n} %',
  'import.file.waiting':
    'Il n’y a pas de connexion Internet. L’envoi du fichier reprendra tout seul dès qu’elle sera rétablie.',
  'import.found.cleaned': '{n} adresses sont injoignables ou bloquées. Nous ne leur enverrons rien.',
  'import.found.cleaned.one': '{n} adresse est injoignable ou bloquée. Nous ne lui enverrons rien.',
  'import.found.duplicate': '{n} adresses figurent deux fois. Nous ignorons les lignes en trop.',
  'import.found.duplicate.one': '{n} adresse figure deux fois. Nous ignorons la ligne en trop.',
  'import.found.existing':
    '{n} personnes sont déjà dans vos contacts. Ce que vous avez noté sur elles est conservé.',
  'import.found.existing.one':
    '{n} personne est déjà dans vos contacts. Ce que vous avez noté sur elle est conservé.',
  'import.found.invalid': '{n} lignes n’ont pas d’adresse e-mail valide. Nous les ignorons.',
  'import.found.invalid.one': '{n} ligne n’a pas d’adresse e-mail valide. Nous l’ignorons.',
  'import.found.next': 'Suivant',
  'import.found.noTime':
    '{n} personnes n’ont pas de date d’inscription dans le fichier. Vous déciderez ensuite pour elles.',
  'import.found.noTime.api':
    '{n} personnes n’ont pas de date d’inscription dans {name}. Vous déciderez ensuite pour elles.',
  'import.found.noTime.api.one':
    '{n} personne n’a pas de date d’inscription dans {name}. Vous déciderez ensuite pour elle.',
  'import.found.noTime.one':
    '{n} personne n’a pas de date d’inscription dans le fichier. Vous déciderez ensuite pour elle.',
  'import.found.notAccepted':
    '{n} adresses ne peuvent pas recevoir d’e-mails de Brindlemark. Elles seront ajoutées sans recevoir d’e-mails.',
  'import.found.notAccepted.one':
    '{n} adresse ne peut pas recevoir d’e-mails de Brindlemark. Elle sera ajoutée sans recevoir d’e-mails.',
  'import.found.old': '{n} personnes se sont inscrites il y a plus de 2 ans.',
  'import.found.pending':
    '{n} personnes n’ont pas donné de oui clair. Elles seront ajoutées sans recevoir d’e-mails.',
  'import.found.pending.one':
    '{n} personne n’a pas donné de oui clair. Elle sera ajoutée sans recevoir d’e-mails.',
  'import.found.ready': '{n} personnes peuvent recevoir vos e-mails.',
  'import.found.ready.one': '{n} personne peut recevoir vos e-mails.',
  'import.found.title': 'Voici ce que nous avons trouvé : {n} personnes',
  'import.found.title.one': 'Voici ce que nous avons trouvé : {n} personne',
  'import.found.unsubscribed':
    '{n} personnes ont dit non à vos e-mails, dans le fichier ou dans Brindlemark. Elles n’en recevront jamais.',
  'import.found.unsubscribed.api':
    '{n} personnes ont dit non à vos e-mails, dans {name} ou dans Brindlemark. Elles n’en recevront jamais.',
  'import.found.unsubscribed.api.one':
    '{n} personne a dit non à vos e-mails, dans {name} ou dans Brindlemark. Elle n’en recevra jamais.',
  'import.found.unsubscribed.one':
    '{n} personne a dit non à vos e-mails, dans le fichier ou dans Brindlemark. Elle n’en recevra jamais.',
  'import.givenUp.cancelled':
    'Cet import a été annulé entre-temps. Rien n’a été enregistré dans vos contacts.',
  'import.givenUp.expired': 'Cet import a expiré. Rien n’a été enregistré dans vos contacts.',
  'import.how.bought': 'J’ai acheté ou loué la liste, ou quelqu’un me l’a donnée',
  'import.how.collected': 'J’ai copié les adresses sur des sites web ou des réseaux sociaux',
  'import.how.customers': 'Ce sont des clients, mais ils n’ont jamais dit oui à mes e-mails',
  'import.how.in_person': 'Elles se sont inscrites sur place, sur papier ou lors d’un événement',
  'import.how.not_sure': 'J’ai un doute',
  'import.how.other': 'D’une autre façon',
  'import.how.otherText': 'Dites-nous comment, en quelques mots',
  'import.how.previous_tool': 'Elles se sont inscrites avec mon ancien outil d’e-mailing',
  'import.how.shop_checkbox':
    'Elles ont coché une case pour recevoir des e-mails, en réservant ou en achetant',
  'import.how.title': 'Comment ces personnes ont-elles accepté de recevoir vos e-mails ?',
  'import.how.website_form': 'Elles se sont inscrites sur mon site web',
  'import.last.3_to_12m': 'Il y a 3 à 12 mois',
  'import.last.never': 'Jamais',
  'import.last.old':
    '{n} personnes se sont inscrites il y a plus de 2 ans. Comme cette liste n’a reçu aucun e-mail depuis un an, elles seront ajoutées sans recevoir d’e-mails.',
  'import.last.old.one':
    '{n} personne s’est inscrite il y a plus de 2 ans. Comme cette liste n’a reçu aucun e-mail depuis un an, elle sera ajoutée sans recevoir d’e-mails.',
  'import.last.over_12m': 'Il y a plus d’un an',
  'import.last.title': 'Quand avez-vous envoyé un e-mail à cette liste pour la dernière fois ?',
  'import.last.under_3m': 'Il y a moins de 3 mois',
  'import.list.open': 'Ouvrir',
  'import.list.rows': '{n} lignes',
  'import.list.rows.one': '{n} ligne',
  'import.list.title': 'Vos imports',
  'import.map.becomes': 'Va dans',
  'import.map.check': 'Comparer avec mes contacts',
  'import.map.checkHint': 'Nous regardons seulement. Rien n’est encore enregistré dans vos contacts.',
  'import.map.column': 'Colonne de votre fichier',
  'import.map.columnApi': 'Dans {name}',
  'import.map.empty': '(vide)',
  'import.map.example': 'Exemple',
  'import.map.failed':
    'Impossible d’afficher les premières lignes pour le moment. Vous pouvez quand même les comparer avec vos contacts.',
  'import.map.local':
    '{rows} lignes. Avec une bonne adresse e-mail : {valid}, sans : {invalid}, en double : {duplicate}.',
  'import.map.local.one':
    '{rows} ligne. Avec une bonne adresse e-mail : {valid}, sans : {invalid}, en double : {duplicate}.',
  'import.map.noHeader': 'Les colonnes de ce fichier n’ont pas de nom. Vérifiez ci-dessous où va chacune.',
  'import.map.noStatus':
    'Aucune colonne n’indique le statut : toutes les personnes du fichier comptent donc comme inscrites. Si certaines se sont désabonnées, choisissez la colonne qui l’indique, ou précisez plus haut qui est dans le fichier.',
  'import.map.preview': 'Les premières lignes',
  'import.map.problem.no_email': 'Choisissez la colonne qui contient les adresses e-mail.',
  'import.map.problem.sensitive':
    'Une colonne qui semble contenir des mots de passe ou des numéros d’identité ne peut pas être importée. Choisissez Ignorer.',
  'import.map.problem.target': 'Choisissez où va cette colonne. L’emplacement qu’elle avait n’existe plus.',
  'import.map.problem.twice': 'Deux colonnes vont au même endroit. Modifiez l’une d’elles.',
  'import.map.problem.two_email': 'L’adresse e-mail ne peut venir que d’une seule colonne.',
  'import.map.rowEmail': 'E-mail',
  'import.map.rowName': 'Nom',
  'import.map.rowStatus': 'Résultat',
  'import.map.rowTags': 'Étiquettes',
  'import.map.text':
    'Nous avons associé ce que nous pouvions. Vérifiez chaque colonne et corrigez-la si nous nous sommes trompés.',
  'import.map.titleAbove':
    'La première ligne ressemble à un titre, pas aux noms des colonnes. Dans votre tableur, supprimez les lignes au-dessus de ces noms et enregistrez. Choisissez ensuite à nouveau le fichier.',
  'import.map.whole': 'Qui est dans ce fichier ?',
  'import.missing.attested': 'Cochez la case pour confirmer que ces personnes ont demandé vos e-mails.',
  'import.missing.howText': 'Dites-nous en quelques mots comment elles se sont inscrites.',
  'import.missing.lastEmailed':
    'Indiquez quand vous avez envoyé un e-mail à cette liste pour la dernière fois.',
  'import.missing.records': 'Écrivez en quelques mots comment chaque personne ci-dessus s’est inscrite.',
  'import.missing.spot': 'Choisissez quoi faire pour les personnes sans date d’inscription.',
  'import.missing.tagLength': 'Raccourcissez l’étiquette. Elle peut contenir 40 caractères au maximum.',
  'import.missing.tags': 'Utilisez 3 étiquettes au maximum.',
  'import.next.text':
    'Rien n’est envoyé maintenant. Avant que votre premier e-mail ne parvienne à ces personnes, quelqu’un chez Brindlemark vérifie l’import, en général sous 1 jour ouvré. Votre premier e-mail à plus de 50 personnes part d’abord à un petit groupe.',
  'import.next.title': 'La suite',
  'import.noEdit': 'Seuls les propriétaires et les éditeurs peuvent importer des contacts.',
  'import.noEmail': `L’import d’une liste va avec l’envoi d’e-mails, qui n’est pas encore activé pour cet espace de travail. Écrivez à ${config.supportEmail} pour commencer.`,
  'import.ownerAnswers':
    'Voici les questions auxquelles il répondra. Ce que vous remplissez ici ne lui est pas transmis.',
  'import.ownerOnly':
    'Seul le propriétaire peut terminer l’import. Demandez-lui d’ouvrir Contacts → Importer des contacts. Votre vérification est gardée pendant une journée.',
  ...toolNames,
  'import.progress': 'Import en cours : {done} sur {total} lignes',
  'import.progress.one': 'Import en cours : {done} sur {total} ligne',
  'import.progressHint': 'Vous pouvez quitter cette page. L’import continue.',
  'import.reason.bounced_here': 'Injoignable auparavant. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.bounced_in_file': 'Adresse injoignable. Bloquée pour vos e-mails',
  'import.reason.complained_in_file':
    'A signalé votre e-mail comme spam. Enregistré pour ne jamais recevoir d’e-mails',
  'import.reason.dm_collected':
    'A donné l’adresse en message privé, donc seule la personne peut la confirmer. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.duplicate': 'La même adresse figure plus haut dans le fichier',
  'import.reason.duplicate.api': 'La même adresse figure plus haut dans la liste',
  'import.reason.failed': 'Enregistrement impossible. Importez à nouveau le fichier pour terminer',
  'import.reason.failed.api':
    'Enregistrement impossible. Importez à nouveau la liste de {name} pour terminer',
  'import.reason.invalid': 'L’adresse e-mail n’est pas valide',
  'import.reason.no_email': 'Aucune adresse e-mail sur la ligne',
  'import.reason.no_signup_date': 'Aucune date d’inscription. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.not_accepted':
    'Brindlemark ne peut pas écrire à cette adresse. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.pending_here': 'N’a pas encore confirmé votre e-mail précédent. Toujours en attente',
  'import.reason.pending_in_file': 'Jamais confirmé dans le fichier. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.pending_in_file.api': 'Jamais confirmé dans {name}. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.too_old': 'Inscrit il y a plus de 2 ans. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.unknown_status':
    'Nous n’avons pas pu lire le statut dans le fichier. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.unknown_status.api':
    'Nous n’avons pas pu lire le statut venant de {name}. Ajouté, mais ne reçoit pas d’e-mails',
  'import.reason.unsubscribed_here': 'Déjà désabonné de vos e-mails. Reste désabonné',
  'import.reason.unsubscribed_in_file':
    'Désabonné dans le fichier. Enregistré pour ne jamais recevoir d’e-mails',
  'import.reason.unsubscribed_in_file.api':
    'Désabonné dans {name}. Enregistré pour ne jamais recevoir d’e-mails',
  'import.report.reason': 'Raison',
  'import.report.row': 'Ligne',
  'import.result.another': 'Importer un autre fichier',
  'import.result.another.api': 'Importer une autre liste',
  'import.result.apiGone':
    'Nous avons supprimé notre copie de vos contacts après l’import et ne pouvons donc plus afficher ces lignes. Vous retrouvez ces personnes dans {name}.',
  'import.result.chooseAgain':
    'Pour télécharger ces lignes, choisissez à nouveau le même fichier. Nous ne gardons pas votre fichier.',
  'import.result.consents': '{n} personnes peuvent recevoir vos e-mails.',
  'import.result.consents.one': '{n} personne peut recevoir vos e-mails.',
  'import.result.created': '{n} nouveaux contacts.',
  'import.result.created.one': '{n} nouveau contact.',
  'import.result.download': 'Télécharger ces lignes',
  'import.result.dropped': '{n} lignes ont été ignorées.',
  'import.result.dropped.one': '{n} ligne a été ignorée.',
  'import.result.failed': 'L’import s’est arrêté avant d’avoir pu enregistrer quoi que ce soit.',
  'import.result.failedWhy.api_error': 'L’autre outil a répondu par une erreur. Réessayez plus tard.',
  'import.result.failedWhy.brindlemail_off': 'L’e-mail a été désactivé pour cet espace de travail.',
  'import.result.failedWhy.empty': 'Nous n’avons trouvé personne à importer.',
  'import.result.failedWhy.fields_changed':
    'Vos champs ont changé après la vérification. Importez à nouveau le fichier.',
  'import.result.failedWhy.fields_changed.api':
    'Vos champs ont changé après la vérification. Importez à nouveau la liste de {name}.',
  'import.result.failedWhy.file_changed': 'Le fichier a changé après la vérification. Importez-le à nouveau.',
  'import.result.failedWhy.file_changed.api':
    'Vos contacts ont changé après la vérification. Importez à nouveau la liste de {name}.',
  'import.result.failedWhy.file_missing': 'Le fichier n’était plus là. Importez-le à nouveau.',
  'import.result.failedWhy.file_missing.api':
    'Notre copie de vos contacts n’était plus là. Importez à nouveau la liste de {name}.',
  'import.result.failedWhy.ip_blocked':
    'Brevo a bloqué la demande, car elle venait d’une nouvelle adresse IP. Désactivez le blocage pour les clés API dans Brevo le temps de l’import, et recommencez.',
  'import.result.failedWhy.key_gone':
    'Nous gardons la clé pendant une heure seulement. Recommencez et collez-la encore une fois.',
  'import.result.failedWhy.key_refused':
    'La clé a cessé de fonctionner. Créez une nouvelle clé et recommencez.',
  'import.result.failedWhy.key_scope':
    'La clé ne peut pas lire vos listes et vos contacts. Créez une clé qui le peut et recommencez.',
  'import.result.failedWhy.list_gone': 'La liste n’était plus là. Recommencez et choisissez une liste.',
  'import.result.failedWhy.stuck': `Il n’est pas allé au bout. Importez à nouveau le fichier, ou écrivez à ${config.supportEmail}.`,
  'import.result.failedWhy.stuck.api': `Il n’est pas allé au bout. Importez à nouveau la liste de {name}, ou écrivez à ${config.supportEmail}.`,
  'import.result.failedWhy.suspended': 'L’espace de travail est suspendu.',
  'import.result.failedWhy.too_big':
    'La liste est trop grande pour un seul import. Choisissez une liste plus petite.',
  'import.result.failedWhy.too_many':
    'Il y a trop de personnes pour un seul import. Choisissez une liste plus petite.',
  'import.result.left': '{n} contacts importés ne reçoivent pas d’e-mails.',
  'import.result.left.one': '{n} contact importé ne reçoit pas d’e-mails.',
  'import.result.merged': '{n} contacts que vous aviez déjà ont été mis à jour.',
  'import.result.merged.one': '{n} contact que vous aviez déjà a été mis à jour.',
  'import.result.none': 'Toutes les lignes ont été importées.',
  'import.result.partial':
    'Terminé, mais {n} lignes n’ont pas pu être enregistrées. Importez à nouveau le même fichier pour les ajouter.',
  'import.result.partial.api':
    'Terminé, mais {n} lignes n’ont pas pu être enregistrées. Importez à nouveau la même liste de {name} pour les ajouter.',
  'import.result.partial.api.one':
    'Terminé, mais {n} ligne n’a pas pu être enregistrée. Importez à nouveau la même liste de {name} pour l’ajouter.',
  'import.result.partial.one':
    'Terminé, mais {n} ligne n’a pas pu être enregistrée. Importez à nouveau le même fichier pour l’ajouter.',
  'import.result.review.approved':
    'Brindlemark a vérifié l’import. Votre prochain e-mail peut parvenir à ces personnes.',
  'import.result.review.rejected': `Brindlemark n’a pas validé cet import, donc ces personnes ne reçoivent pas vos e-mails. Écrivez à ${config.supportEmail} pour savoir pourquoi.`,
  'import.result.review.waiting':
    'Brindlemark vérifie l’import avant que votre premier e-mail ne parvienne à ces personnes, en général sous 1 jour ouvré.',
  'import.result.savedBlocked': '{n} adresses bloquées sont enregistrées, pour ne jamais recevoir d’e-mails.',
  'import.result.savedBlocked.one': '{n} adresse bloquée est enregistrée, pour ne jamais recevoir d’e-mails.',
  'import.result.savedUnsubscribed':
    '{n} personnes désabonnées sont enregistrées, pour ne jamais recevoir d’e-mails.',
  'import.result.savedUnsubscribed.one':
    '{n} personne désabonnée est enregistrée, pour ne jamais recevoir d’e-mails.',
  'import.result.seeContacts': 'Voir vos contacts',
  'import.result.title': 'Terminé !',
  'import.result.why': 'Pourquoi certaines personnes ont été ignorées ou ne reçoivent pas d’e-mails',
  'import.result.wrongFile': 'Ce n’est pas le fichier que vous avez importé. Choisissez le même fichier.',
  'import.row.bounced': 'Injoignable ou bloqué',
  'import.row.no_date': 'Sans date d’inscription',
  'import.row.pending': 'Ajouté, sans e-mails',
  'import.row.skip': 'Ignoré',
  'import.row.subscribed': 'Peut recevoir vos e-mails',
  'import.row.unsubscribed': 'Désabonné',
  'import.rowsGone':
    'Votre appareil n’a plus les lignes en mémoire. Rechargez la page et recommencez l’import.',
  'import.run': 'Importer {n} personnes',
  'import.run.one': 'Importer {n} personne',
  'import.source.brevo': 'Brevo',
  'import.source.csv': 'Un fichier CSV',
  'import.source.klaviyo': 'Klaviyo',
  'import.source.pick': 'Où sont vos contacts actuellement',
  'import.spot.leave':
    'Ne pas leur envoyer mes e-mails. Ces personnes sont seulement ajoutées comme contacts.',
  'import.spot.placeholder':
    'Collez ce qui montre son inscription : un formulaire rempli, une ligne de votre ancien outil, ou bien où et quand cette personne vous a donné son adresse.',
  'import.spot.review':
    'Quelqu’un chez Brindlemark lit ces réponses avant que ces personnes puissent recevoir vos e-mails.',
  'import.spot.row': 'Ligne {row} : {email}',
  'import.spot.show': 'Montrer comment ces 5 personnes se sont inscrites',
  'import.spot.showFew': 'Montrer comment ces {n} personnes se sont inscrites',
  'import.spot.showFew.one': 'Montrer comment cette personne s’est inscrite',
  'import.spot.text':
    'Une date d’inscription montre quand quelqu’un a dit oui. Sans elle, nous devons voir comment quelques-unes de ces personnes se sont inscrites avant qu’elles puissent recevoir vos e-mails.',
  'import.spot.title': '{n} personnes n’ont pas de date d’inscription dans le fichier',
  'import.spot.title.api': '{n} personnes n’ont pas de date d’inscription dans {name}',
  'import.spot.title.api.one': '{n} personne n’a pas de date d’inscription dans {name}',
  'import.spot.title.one': '{n} personne n’a pas de date d’inscription dans le fichier',
  'import.startOver': 'Recommencer avec un autre fichier',
  'import.status.cancelled': 'Annulé',
  'import.status.done': 'Terminé',
  'import.status.draft': 'Vérifié, en attente du propriétaire',
  'import.status.draftOwn': 'Vérifié, en attente de votre accord',
  'import.status.expired': 'Expiré',
  'import.status.failed': 'Arrêté',
  'import.status.fetched': 'Colonnes à associer',
  'import.status.fetching': 'Récupération des contacts',
  'import.status.partial': 'Terminé, certaines lignes en échec',
  'import.status.queued': 'Démarrage',
  'import.status.upload': 'Pas terminé',
  'import.status.writing': 'Import en cours',
  'import.step.consent': 'Dites-nous comment ces personnes se sont inscrites',
  'import.step.map': 'Associer les colonnes',
  'import.step.run': 'Importer',
  'import.step.source': 'Où sont vos contacts actuellement ?',
  'import.stop.bought':
    'Brindlemark ne peut pas envoyer d’e-mails à une liste achetée, louée ou partagée avec vous. Invitez plutôt ces personnes à s’inscrire avec un formulaire d’inscription.',
  'import.stop.collected':
    'Les adresses copiées sur des sites web, des réseaux sociaux ou des annuaires ne peuvent pas être importées. Invitez plutôt ces personnes à s’inscrire avec un formulaire d’inscription.',
  'import.stop.customers':
    'Les clients qui n’ont jamais dit oui à vos e-mails ne peuvent pas être importés pour en recevoir. Demandez-leur de s’inscrire avec un formulaire d’inscription, ou demandez leur adresse e-mail avec une automatisation des messages privés.',
  'import.stop.forms': 'Créer un formulaire d’inscription',
  'import.stop.not_sure':
    'N’importez une liste que si vous savez comment ces personnes ont accepté de recevoir vos e-mails. Un formulaire d’inscription recueille ce oui pour vous.',
  'import.subtitle':
    'Importez votre liste e-mail depuis un autre outil, comme Mailchimp, Brevo, Klaviyo, Kit ou Shopify.',
  'import.tags.default': 'Import du {date}',
  'import.tags.hint': 'Séparez les étiquettes par une virgule. 3 au maximum.',
  'import.tags.title': 'Étiqueter toutes les personnes de ce fichier',
  'import.tags.title.api': 'Étiqueter toutes les personnes importées de {name}',
  'import.target.birthday': 'Anniversaire',
  'import.target.blocklist': 'Pas d’e-mails (désabonné, injoignable)',
  'import.target.email': 'E-mail',
  'import.target.field': 'Champ : {name}',
  'import.target.first_name': 'Prénom',
  'import.target.groupConsent': 'Accord pour les e-mails',
  'import.target.groupContact': 'Contact',
  'import.target.groupFields': 'Vos champs',
  'import.target.ignore': 'Ignorer',
  'import.target.last_name': 'Nom',
  'import.target.name': 'Nom complet',
  'import.target.new': 'Nouveau champ : {name}',
  'import.target.optin_at': 'Date du oui aux e-mails',
  'import.target.optin_ip': 'Adresse IP au moment du oui',
  'import.target.phone': 'Téléphone',
  'import.target.signup_at': 'Date d’inscription',
  'import.target.signup_ip': 'Adresse IP à l’inscription',
  'import.target.status': 'Statut d’abonnement',
  'import.target.tags': 'Étiquettes',
  'import.title': 'Importer des contacts',
  'import.waiting':
    'Pas encore terminé : {name}. Si vous lancez un autre import, vous devrez recommencer celui-ci.',
  'import.whole.bounced': 'Toutes les personnes de ce fichier sont injoignables ou bloquées',
  'import.whole.columns': 'Utiliser le statut du fichier',
  'import.whole.hint':
    'Un export de Mailchimp ou de Squarespace contient un fichier par groupe. Choisissez le groupe de ce fichier, pour que les personnes qui sont parties ne reçoivent jamais d’e-mails.',
  'import.whole.pending': 'Aucune personne de ce fichier n’a confirmé',
  'import.whole.unsubscribed': 'Toutes les personnes de ce fichier se sont désabonnées',
}
