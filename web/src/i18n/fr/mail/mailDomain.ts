/*
 * French wording for sending from a customer's own domain, from choosing the address through
 * adding DNS records, checking them and removing the domain again. The texts follow that path:
 * status words, numbered steps, a result for a record, reasons why the domain isn't ready, then
 * errors. Two kinds of insertion meet here. The support address comes from config and is set into
 * the string once, when the module loads, while names in braces such as {from} or {zone} stay in
 * the text as slots for later values. That makes config the one import here that still exists at
 * run time.
 */
import { config } from '../../../config.ts'
import type { mailDomain as mailDomainEn } from '../../en/mail/mailDomain.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Strings using config need backticks; in plain quotes the expression would show as typed. Slot
 * names must stay as they are, though {name} changes sense by key: a DNS provider, a host name or
 * a return address. Texts telling people to click Vérifier quote the mailDomain.check label, so
 * reword them together. The Plain steps do without {add}, {nameField} and {valueField}. For
 * hint.doubled, take zone votreentreprise.fr: entering mail.votreentreprise.fr on a page that
 * appends the zone gives mail.votreentreprise.fr.votreentreprise.fr, hence the advice to enter
 * just "mail". Limits such as 30 minutes, three days or five sends are plain words and follow no
 * setting.
 */
export const mailDomain: LanguagePackTexts<typeof mailDomainEn> = {
  'mailDomain.title': 'Envoyer depuis votre propre domaine',
  'mailDomain.intro':
    'Pour le moment, vos e-mails viennent d’une adresse Brindlemark. Avec votre propre domaine, ils viennent d’une adresse comme bonjour@mail.votreentreprise.fr. Les gens savent que c’est vous, et les messageries s’y fient davantage.',
  'mailDomain.noSender':
    'Enregistrez d’abord l’expéditeur ci-dessus. Vous pourrez ensuite ajouter votre propre domaine.',
  'mailDomain.ownerOnly': 'Seul le propriétaire de l’espace de travail peut ajouter ou modifier le domaine.',
  'mailDomain.help': 'Comment ça marche',

  'mailDomain.tipTitle': 'Astuce : utilisez un sous-domaine, comme mail.votreentreprise.fr',
  'mailDomain.tip':
    'Un sous-domaine est un mot de plus devant votre domaine. Vos newsletters se font alors leur propre réputation auprès des messageries. Si des personnes signalent une newsletter comme spam, les e-mails que vous écrivez depuis votre adresse habituelle n’en souffrent pas. Et les enregistrements dont se servent votre site web et votre boîte de réception restent tels quels.',
  'mailDomain.domainLabel': 'Domaine',
  'mailDomain.domainPlaceholder': 'mail.votreentreprise.fr',
  'mailDomain.localLabel': 'Adresse',
  'mailDomain.localPlaceholder': 'bonjour',
  'mailDomain.preview': 'Vos e-mails partiront de {from}',
  'mailDomain.add': 'Ajouter le domaine',

  'mailDomain.status.creating': 'En préparation',
  'mailDomain.status.pending': 'En attente du DNS',
  'mailDomain.status.verified': 'Prêt',
  'mailDomain.status.failed': 'Introuvable',
  'mailDomain.status.broken': 'En panne',
  'mailDomain.status.removing': 'Retrait',

  'mailDomain.fromNow': 'Vos campagnes et vos automatisations partent de {from}.',
  'mailDomain.fromShared':
    'Tant que votre domaine n’est pas prêt, vos e-mails partent de {from}. Les réponses vous parviennent toujours.',
  'mailDomain.brokenText':
    'Votre domaine ne fonctionne plus : vos e-mails partent donc de {from} pour l’instant. Remettez les enregistrements signalés ci-dessous et cliquez sur Vérifier.',
  'mailDomain.confirmNote':
    'Les e-mails de confirmation, ceux que les gens reçoivent quand ils s’inscrivent, partent toujours de {shared}.',
  'mailDomain.fromOwn':
    'Les campagnes et les automatisations partent de {from}. Les e-mails de confirmation partent de {shared}.',

  'mailDomain.preparing': 'Nous préparons les enregistrements de votre domaine. Cela prend un instant.',
  'mailDomain.stepsTitle': 'Marche à suivre',
  'mailDomain.step1':
    'Ouvrez le site où vous gérez votre domaine. C’est souvent là où vous l’avez acheté, par exemple chez OVHcloud, Gandi, IONOS ou votre hébergeur web.',
  'mailDomain.step2': 'Cherchez la page appelée DNS, zone DNS ou enregistrements DNS.',
  'mailDomain.step3':
    'Ajoutez les {n} enregistrements ci-dessous, un par un. Copiez chaque nom et chaque valeur à l’identique.',
  'mailDomain.step4':
    'Revenez ici et cliquez sur Vérifier. Les enregistrements peuvent mettre quelques minutes à apparaître, parfois jusqu’à une journée.',
  'mailDomain.hostHint':
    'Beaucoup de pages DNS ajoutent elles-mêmes {zone} au nom. Saisissez alors seulement le nom court.',

  'mailDomain.provider.at': 'Le DNS de votre domaine est chez {name}',
  'mailDomain.provider.open': 'Ouvrir {name}',
  'mailDomain.provider.step1': 'Connectez-vous à {name} et ouvrez {path}.',
  'mailDomain.provider.step2': 'Cliquez sur {add} et choisissez le type CNAME.',
  'mailDomain.provider.step2Plain': 'Ajoutez un enregistrement et choisissez le type CNAME.',
  'mailDomain.provider.step3':
    'Copiez le nom court dans {nameField} et la valeur dans {valueField}. Faites de même pour les {n} enregistrements ci-dessous.',
  'mailDomain.provider.step3Plain':
    'Copiez le nom court dans le champ du nom et la valeur dans le champ de la valeur. Faites de même pour les {n} enregistrements ci-dessous.',
  'mailDomain.provider.noProxy':
    'Désactivez le nuage orange, pour que chaque enregistrement indique DNS only. Sinon, Cloudflare le masque.',
  'mailDomain.provider.step4':
    'Revenez ici et cliquez sur Vérifier. Cela peut prendre quelques minutes, parfois jusqu’à une journée.',
  'mailDomain.provider.usually':
    'Les menus changent de temps en temps. Si un mot est différent, cherchez DNS.',

  'mailDomain.requiredTitle': 'Les {n} enregistrements nécessaires',
  'mailDomain.col.type': 'Type',
  'mailDomain.col.name': 'Nom',
  'mailDomain.col.short': 'Nom court',
  'mailDomain.col.value': 'Valeur',
  'mailDomain.col.priority': 'Priorité',
  'mailDomain.copy': 'Copier',
  'mailDomain.copied': 'Copié',

  'mailDomain.rec.found': 'Trouvé',
  'mailDomain.rec.missing': 'Pas encore trouvé',
  'mailDomain.rec.wrong': 'Valeur différente',
  'mailDomain.rec.extra': 'Un autre enregistrement gêne',
  'mailDomain.rec.doubled': 'Nom ajouté deux fois',
  'mailDomain.rec.unknown': 'Non vérifié',
  'mailDomain.hint.doubled':
    'Votre page DNS a ajouté {zone} au nom une deuxième fois. Supprimez l’enregistrement et ajoutez-le à nouveau avec le nom court.',
  'mailDomain.hint.extraMx':
    'Il ne peut y avoir qu’un seul enregistrement MX sur {name}. Supprimez les autres.',
  'mailDomain.hint.extraSpf':
    'Il ne peut y avoir qu’un seul enregistrement commençant par v=spf1 sur {name}. Supprimez l’autre.',
  'mailDomain.hint.wrong': 'Remplacez la valeur par celle qui s’affiche ici.',

  'mailDomain.extraTitle':
    'En plus, si vous voulez : {n} enregistrements pour une adresse de retour sur votre domaine',
  'mailDomain.extraTitle.one':
    'En plus, si vous voulez : un enregistrement pour une adresse de retour sur votre domaine',
  'mailDomain.extraText':
    'Ce n’est pas nécessaire pour envoyer. Avec ces enregistrements, les e-mails qui n’arrivent pas reviennent à {name}, sur votre propre domaine : un signe de plus pour les messageries que c’est bien vous.',
  'mailDomain.extraActive': 'Votre adresse de retour {name} fonctionne.',
  'mailDomain.extraStuck':
    'Amazon ne trouve pas encore ces deux enregistrements. Comparez-les aux valeurs affichées ici, puis cliquez sur Vérifier.',

  'mailDomain.dmarcTitle': 'À ajouter aussi : un enregistrement DMARC',
  'mailDomain.dmarcText':
    'Gmail et Yahoo attendent un enregistrement DMARC, et {domain} n’en a pas encore. Celui-ci dit seulement que DMARC est là. Il ne change rien à la façon dont vos e-mails arrivent.',
  'mailDomain.dmarcFound': 'Enregistrement DMARC trouvé sur {at}.',

  'mailDomain.check': 'Vérifier',
  'mailDomain.checked': 'Dernière vérification : {time}',
  'mailDomain.progress': 'Enregistrements trouvés : {found} sur {n}',
  'mailDomain.autoCheck':
    'Brindlemark vérifie aussi tout seul toutes les 30 minutes, et vous envoie un e-mail quand le domaine est prêt.',

  'mailDomain.failedDkim':
    'Amazon, qui envoie nos e-mails, a cessé de chercher les trois enregistrements CNAME au bout de trois jours. Retirez le domaine et ajoutez-le à nouveau. Vous aurez de nouveaux enregistrements à ajouter.',
  'mailDomain.blocker.dkim': 'Les trois enregistrements CNAME ne sont pas encore trouvés.',
  'mailDomain.blocker.mail_from': 'Les enregistrements MX et TXT pour {mailFrom} ne sont pas encore trouvés.',
  'mailDomain.blocker.association':
    'Brindlemark est encore en train de configurer le domaine. Cliquez sur Vérifier dans une minute.',
  'mailDomain.blocker.identity_missing':
    'Le domaine est introuvable chez Amazon. Cliquez sur Vérifier pour le configurer à nouveau. Vous aurez alors de nouveaux enregistrements.',
  'mailDomain.blocker.identity_taken': `Une autre configuration chez Amazon utilise déjà ce domaine, donc Brindlemark n’y touche pas. Retirez le domaine ici et écrivez à ${config.supportEmail}.`,
  'mailDomain.blocker.dns_removed': 'Les enregistrements CNAME ont été supprimés de votre DNS.',
  'mailDomain.ready': 'Tous les enregistrements sont en place.',

  'mailDomain.changeAddress': 'Modifier l’adresse',
  'mailDomain.saveAddress': 'Enregistrer l’adresse',
  'mailDomain.cancel': 'Annuler',
  'mailDomain.remove': 'Retirer le domaine',
  'mailDomain.removeConfirm':
    'Retirer {domain} ? Vos e-mails partiront à nouveau de {shared}. Pour utiliser ce domaine plus tard, vous devrez l’ajouter à nouveau, avec de nouveaux enregistrements.',
  'mailDomain.removeAfter':
    'Une fois le domaine retiré, vous pourrez supprimer les enregistrements de votre DNS.',
  'mailDomain.postmaster':
    'Astuce : ajoutez aussi votre domaine à Google Postmaster Tools. Vous y verrez comment Gmail juge les e-mails que vous envoyez.',
  'mailDomain.postmasterLink': 'Ouvrir Google Postmaster Tools',

  'mailDomain.send.title': 'Quelqu’un d’autre s’occupe de votre domaine ?',
  'mailDomain.send.text':
    'Envoyez cette marche à suivre à votre agence web ou à la personne de votre équipe qui gère le site. Elle reçoit les enregistrements et un petit guide, rien d’autre.',
  'mailDomain.send.label': 'Son adresse e-mail',
  'mailDomain.send.button': 'Envoyer la marche à suivre',
  'mailDomain.send.sent': 'Envoyé à {to}.',

  'mailDomain.err.domain_empty':
    'Saisissez le domaine depuis lequel vous voulez envoyer, par exemple mail.votreentreprise.fr.',
  'mailDomain.err.domain_email': 'Saisissez seulement le domaine, la partie qui suit le @.',
  'mailDomain.err.domain_invalid':
    'Cela ne ressemble pas à un domaine. Saisissez-le comme mail.votreentreprise.fr.',
  'mailDomain.err.domain_too_long': 'Ce domaine est trop long.',
  'mailDomain.err.domain_ip': 'Saisissez un nom de domaine, pas une adresse IP.',
  'mailDomain.err.domain_free_mail':
    'Vous ne pouvez pas envoyer depuis une messagerie gratuite comme Gmail ou Outlook. Utilisez un domaine qui appartient à votre entreprise.',
  'mailDomain.err.domain_reserved':
    'Ce domaine ne peut pas être utilisé. Utilisez un domaine qui appartient à votre entreprise.',
  'mailDomain.err.local_empty': 'Saisissez la première partie de l’adresse, par exemple bonjour ou actus.',
  'mailDomain.err.local_invalid':
    'Utilisez des lettres minuscules sans accent, des chiffres, des points, des tirets ou des traits de soulignement. Commencez et terminez par une lettre ou un chiffre.',
  'mailDomain.err.local_reserved':
    'Cette adresse est réservée aux systèmes de messagerie. Choisissez-en une autre, par exemple bonjour ou actus.',

  'mailDomain.err.taken': `Un autre espace de travail Brindlemark a ajouté ce domaine. S’il est à vous, écrivez à ${config.supportEmail}.`,
  'mailDomain.err.one_domain':
    'Cet espace de travail a déjà un domaine. Retirez-le d’abord pour en ajouter un autre.',
  'mailDomain.err.too_soon': 'La vérification vient d’être faite. Réessayez dans quelques secondes.',
  'mailDomain.err.unavailable': 'Amazon n’a pas répondu. Réessayez dans une minute.',
  'mailDomain.err.rejected': 'Amazon n’a pas accepté ce domaine. Vérifiez l’orthographe et réessayez.',
  'mailDomain.err.no_sender':
    'Enregistrez d’abord l’expéditeur ci-dessus. Vous pourrez ensuite ajouter votre propre domaine.',
  'mailDomain.err.not_enabled': 'L’e-mail n’est pas encore activé pour cet espace de travail.',
  'mailDomain.err.not_found': 'Cet espace de travail n’a pas encore de domaine. Rechargez la page.',
  'mailDomain.err.not_configured': 'L’envoi d’e-mails n’est pas encore configuré sur le serveur.',
  'mailDomain.err.removing': 'Ce domaine est en cours de retrait. Réessayez dans une minute.',
  'mailDomain.err.released_recently':
    'Ce domaine n’a pas été configuré à temps. Vous pourrez l’ajouter à nouveau une semaine après son retrait.',
  'mailDomain.err.steps_address': 'Saisissez l’adresse e-mail de la personne qui s’occupe de votre domaine.',
  'mailDomain.err.steps_limit':
    'Vous pouvez envoyer la marche à suivre cinq fois par jour. Réessayez demain.',
  'mailDomain.err.steps_again': 'La marche à suivre a déjà été envoyée à cette adresse aujourd’hui.',
  'mailDomain.err.steps_not_now':
    'Vous pouvez envoyer la marche à suivre tant que le domaine attend ses enregistrements.',
}
