/*
 * Provides the French text for e-mail automations, from the list and the editor to triggers,
 * waits, sending hours, statistics and the reasons an automation is paused or waiting. Keys are
 * flat strings whose dotted prefixes group them by screen area, and the last segment often names a
 * state or a reason, such as seq.status.paused or seq.waiting.ws_daily. Several texts describe
 * behaviour users rely on, for instance which edits reach people already under way, so they have
 * to change when that behaviour does. Adjectives and pronouns are feminine where they refer to
 * "automatisation", as in "Archivée" and "la déclenche".
 */
import type { sequences as sequencesEn } from '../../en/mail/sequences.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * A seq.why text fills {why} in seq.paused.auto and brings its own full stop, since the template
 * has none after the slot: bounces gives "… vos envois : trop d’adresses ne fonctionnaient pas.
 * Nous regardons…". Days run from 0 for Sunday to 6 for Saturday, the numbering of JavaScript's
 * getDay, so reordering them would mislabel sending days. Under the window texts, 22:00 to 06:00
 * continues past midnight, while 08:00 to 08:00 means any hour. The limits of 10 e-mails, 500
 * imported people and 30 days are typed into the sentences, not passed through slots, so a changed
 * limit needs a text edit too.
 */
export const sequences: LanguagePackTexts<typeof sequencesEn> = {
  'seq.list.title': 'Automatisations e-mail',
  'seq.list.subtitle':
    'Des e-mails qui partent tout seuls. Un e-mail de bienvenue quand quelqu’un s’inscrit, ou une courte série sur quelques jours.',
  'seq.list.new': 'Nouvelle automatisation e-mail',
  'seq.list.emptyTitle': 'Aucune automatisation pour l’instant',
  'seq.list.emptyText':
    'Commencez par un e-mail de bienvenue. Il part tout seul quand quelqu’un confirme son adresse e-mail.',
  'seq.list.untitled': 'Automatisation sans titre',
  'seq.list.welcomeFor': 'Bienvenue : {form}',
  'seq.list.joined': 'Ont commencé : {n}',
  'seq.list.emails': '{n} e-mails',
  'seq.list.oneEmail': '1 e-mail',
  'seq.list.notOpen':
    'Les automatisations n’envoient des e-mails qu’une fois que Brindlemark a activé l’envoi pour votre espace de travail. Vous pouvez déjà les rédiger.',
  'seq.list.firstEmail': 'E-mail 1',
  'seq.list.archived': 'Archivées ({n})',
  'seq.status.draft': 'Non démarrée',
  'seq.status.active': 'Active',
  'seq.status.paused': 'En pause',
  'seq.status.archived': 'Archivée',
  'seq.trigger.title': 'Ce qui la déclenche',
  'seq.trigger.line.form': 'Démarre quand quelqu’un confirme avec le formulaire {form}',
  'seq.trigger.line.formAny': 'Démarre quand quelqu’un confirme avec n’importe quel formulaire d’inscription',
  'seq.trigger.line.dm': 'Démarre quand quelqu’un confirme une adresse e-mail donnée en message privé',
  'seq.trigger.line.tag': 'Démarre quand l’étiquette {tag} est ajoutée',
  'seq.trigger.line.segment': 'Démarre quand quelqu’un entre dans le segment {segment}',
  'seq.trigger.line.missing': 'Choisissez ce qui la déclenche',
  'seq.trigger.type.form': 'Inscription par formulaire confirmée',
  'seq.trigger.type.dm': 'Adresse donnée en message confirmée',
  'seq.trigger.type.tag': 'Étiquette ajoutée à un contact',
  'seq.trigger.type.segment': 'Un contact entre dans un segment',
  'seq.trigger.anyForm': 'Tous les formulaires',
  'seq.trigger.pickForm': 'Choisissez un formulaire',
  'seq.trigger.noTags':
    'Vous n’avez pas encore d’étiquettes. Créez-les dans Paramètres du chat ou sur un contact.',
  'seq.trigger.pickTag': 'Choisissez une étiquette',
  'seq.trigger.pickSegment': 'Choisissez un segment',
  'seq.trigger.unknown': '(introuvable)',
  'seq.trigger.formGone':
    'Le formulaire d’inscription qui la lance a été supprimé : plus personne ne peut s’y inscrire.',
  'seq.trigger.welcomeFixed':
    'Voici l’e-mail de bienvenue du formulaire {form}. Il part quand quelqu’un confirme avec ce formulaire. Une personne qui s’y inscrit à nouveau le reçoit de nouveau après 30 jours au plus tôt.',
  'seq.trigger.noteForm':
    'L’automatisation démarre une fois que la personne a cliqué sur le bouton de l’e-mail qui lui demande de confirmer. Personne ne reçoit rien avant.',
  'seq.trigger.noteDm':
    'L’automatisation démarre une fois que la personne a cliqué sur le bouton de l’e-mail qui lui demande de confirmer.',
  'seq.trigger.noteTag':
    'Seules les personnes qui ont confirmé leur adresse e-mail reçoivent l’automatisation. Si quelqu’un reçoit l’étiquette avant de confirmer, elle démarre à la confirmation.',
  'seq.trigger.noteSegment':
    'Brindlemark le remarque quand un contact est modifié et correspond désormais au segment, ou quand il confirme alors qu’il y correspond. Un contact qui y correspond seulement parce que le temps a passé, par exemple pour un mois d’anniversaire, est remarqué à sa prochaine modification.',
  'seq.steps.title': 'E-mails',
  'seq.steps.email': 'E-mail {n}',
  'seq.steps.wait': 'Attendre',
  'seq.steps.waitFirst': 'après le début',
  'seq.steps.waitNext': 'après l’e-mail précédent',
  'seq.steps.hours': 'heures',
  'seq.steps.hours.one': 'heure',
  'seq.steps.days': 'jours',
  'seq.steps.days.one': 'jour',
  'seq.steps.rightAway': 'Part tout de suite.',
  'seq.steps.rightAwayWithin': 'Part tout de suite, aux heures indiquées plus bas.',
  'seq.steps.edit': 'Modifier l’e-mail',
  'seq.steps.test': 'M’envoyer un test',
  'seq.steps.testSent': 'Envoyé à {email}.',
  'seq.steps.remove': 'Retirer',
  'seq.steps.removeConfirm':
    'Retirer cet e-mail de l’automatisation ? Les personnes qui l’ont déjà reçu le gardent.',
  'seq.steps.add': 'Ajouter un e-mail',
  'seq.steps.max': 'Une automatisation contient 10 e-mails au maximum.',
  'seq.steps.noSubject': 'Pas encore d’objet',
  'seq.steps.stat.sent': 'Envoyés',
  'seq.steps.stat.delivered': 'Livrés',
  'seq.steps.stat.bounced': 'Pas arrivés',
  'seq.steps.stat.unsubs': 'Désabonnés',
  'seq.steps.stat.complained': 'Signalés comme spam',
  'seq.window.title': 'Quand les e-mails partent',
  'seq.window.any': 'À toute heure',
  'seq.window.limit': 'Seulement à certaines heures',
  'seq.window.from': 'Début',
  'seq.window.to': 'Fin',
  'seq.window.days': 'Jours d’envoi',
  'seq.window.tz': 'Les heures sont dans le fuseau horaire de votre espace de travail, {tz}.',
  'seq.window.hint': 'Un e-mail prévu en dehors de ces heures attend le prochain moment autorisé.',
  'seq.window.same':
    'Début et Fin indiquent la même heure : les e-mails partent donc à toute heure, tous les jours. Choisissez deux heures différentes.',
  'seq.window.overnight': 'Si Fin vient avant Début, les envois continuent après minuit.',
  'seq.day.0': 'Dim',
  'seq.day.1': 'Lun',
  'seq.day.2': 'Mar',
  'seq.day.3': 'Mer',
  'seq.day.4': 'Jeu',
  'seq.day.5': 'Ven',
  'seq.day.6': 'Sam',
  'seq.stop.label': 'Arrêter quand le contact reçoit cette étiquette',
  'seq.stop.none': 'Aucune étiquette',
  'seq.stop.hint':
    'Par exemple, une étiquette que vous ajoutez quand quelqu’un réserve. Cette personne ne reçoit alors plus d’e-mails de cette automatisation.',
  'seq.again.label': 'Permettre de recommencer l’automatisation',
  'seq.again.hint':
    'Une personne qui a terminé peut recommencer, au maximum une fois tous les 30 jours. Sans cette option, chaque personne la suit une seule fois.',
  'seq.rules.title': 'Ce qui se passe quand vous la modifiez',
  'seq.rules.1':
    'Les nouvelles personnes reçoivent l’automatisation telle qu’elle est quand elles commencent.',
  'seq.rules.2':
    'Les personnes déjà en cours reçoivent chaque e-mail suivant tel qu’il est au moment de l’envoi.',
  'seq.rules.3':
    'Une attente plus longue vaut pour tout le monde. Une attente plus courte vaut pour les personnes qui arrivent à cet e-mail après la modification.',
  'seq.rules.4': 'Les personnes qui ont terminé ne reçoivent pas les e-mails que vous ajoutez ensuite.',
  'seq.stats.joined': 'Ont commencé',
  'seq.stats.waiting': 'Attendent un e-mail',
  'seq.stats.sent': 'E-mails envoyés',
  'seq.editor.back': 'Automatisations e-mail',
  'seq.editor.namePlaceholder': 'Donnez-lui un nom',
  'seq.editor.loading': 'Ouverture de l’automatisation…',
  'seq.editor.notFound': 'Cette automatisation est introuvable.',
  'seq.editor.creating': 'Préparation de l’e-mail de bienvenue…',
  'seq.editor.save': 'Enregistrer',
  'seq.editor.unsaved': 'Certaines de vos modifications ne sont pas encore enregistrées.',
  'seq.editor.start': 'Démarrer',
  'seq.editor.pause': 'Mettre en pause',
  'seq.editor.resume': 'Reprendre',
  'seq.editor.archive': 'Archiver',
  'seq.editor.delete': 'Supprimer',
  'seq.editor.archiveConfirm':
    'Archiver cette automatisation ? Plus personne ne la commence, et les personnes en cours ne reçoivent plus d’e-mails. Vous ne pourrez pas la redémarrer.',
  'seq.editor.deleteConfirm': 'Supprimer cette automatisation et ses e-mails ?',
  'seq.editor.startHint':
    'Quand vous cliquez sur Démarrer, Brindlemark vérifie chaque e-mail. Les personnes concernées à partir de ce moment reçoivent les e-mails, chacun au moment prévu. Celles qui le sont déjà ne les reçoivent pas.',
  'seq.editor.archived': 'Cette automatisation est archivée. Personne ne la commence et rien n’est envoyé.',
  'seq.editor.readOnly':
    'Vous pouvez consulter cette automatisation. Seuls les éditeurs peuvent la modifier.',
  'seq.paused.user':
    'Vous l’avez mise en pause. Personne ne reçoit d’e-mail tant que vous n’avez pas cliqué sur Reprendre. De nouvelles personnes la commencent quand même, et attendent.',
  'seq.paused.checks':
    'En pause : il y a un problème à corriger dans un e-mail. Ouvrez-le, corrigez ce qui s’affiche dans Vérifications et cliquez sur Reprendre.',
  'seq.paused.auto':
    'Brindlemark l’a mise en pause pour protéger vos envois : {why} Nous regardons ce qui se passe et nous vous écrivons.',
  'seq.paused.adminResume':
    'Vous êtes admin de Brindlemark, vous pouvez donc la reprendre. Les compteurs repartent de zéro.',
  'seq.why.bounces': 'trop d’adresses ne fonctionnaient pas.',
  'seq.why.complaints': 'trop de personnes ont signalé un e-mail comme spam.',
  'seq.why.unsubscribes': 'trop de personnes se sont désabonnées.',
  'seq.why.blocks': 'des messageries ont commencé à bloquer les e-mails.',
  'seq.why.reject': 'Amazon, qui distribue nos e-mails, a refusé un message.',
  'seq.why.tenant': 'Amazon a mis en pause les e-mails de cet espace de travail.',
  'seq.why.admin': 'il y a un point à regarder.',
  'seq.waiting.closed': 'En attente : Brindlemark n’a pas encore activé l’envoi pour cet espace de travail.',
  'seq.waiting.suspended': 'En attente : cet espace de travail est suspendu.',
  'seq.waiting.review': 'En attente : Brindlemark vérifie vos envois.',
  'seq.waiting.sender': 'En attente : configurez l’expéditeur sous Paramètres e-mail, en haut de Campagnes.',
  'seq.waiting.not_enabled': 'En attente : l’e-mail n’est pas activé pour cet espace de travail.',
  'seq.waiting.no_sender':
    'En attente : configurez l’expéditeur sous Paramètres e-mail, en haut de Campagnes.',
  'seq.waiting.stopped':
    'En attente : Brindlemark a arrêté tous les e-mails pour un moment. Rien n’est perdu.',
  'seq.waiting.account':
    'En attente : notre fournisseur d’e-mail nous a demandé de ralentir. Rien n’est perdu.',
  'seq.waiting.ws_daily':
    'En attente : cet espace de travail a envoyé tous les e-mails qu’il peut envoyer aujourd’hui. Le reste part demain.',
  'seq.waiting.platform_daily':
    'En attente : Brindlemark a envoyé tous les e-mails autorisés pour aujourd’hui. Le reste part demain.',
  'seq.waiting.refused':
    'En attente : notre fournisseur d’e-mail a refusé certains e-mails. Brindlemark s’en occupe.',
  'seq.waiting.tenant': 'En attente : Amazon a mis en pause les e-mails de cet espace de travail.',
  'seq.waiting.import_waiting':
    'En attente : certaines personnes viennent d’un import que Brindlemark n’a pas encore validé. Elles recevront les e-mails une fois l’import validé.',
  'seq.waiting.new_daily':
    'En attente : 500 personnes importées ont commencé des automatisations aujourd’hui, le maximum par jour. Les autres commencent les jours suivants.',
  'seq.welcome.title': 'E-mail de bienvenue',
  'seq.welcome.backToForms': 'Retour à Paramètres e-mail',
}
