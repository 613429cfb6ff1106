/*
 * Holds the French wording for the sign-up form, its mails, the consent page, page reports, dead
 * links and the DNS instructions. As in the other languages, fixed sentences are strings and the
 * rest are functions that fill in a name, address, platform or domain. The sentences are built so
 * that an inserted name never follows "de", which would have to become "d’" before a vowel. Two
 * forms of address are used: "tu" for customers and visitors, "vous" in the DNS mail.
 */
import type { CustomerTexts } from './customerTexts.ts'

/**
 * The apostrophes are the typographic ’, which lets the texts sit in single quotes without
 * escaping. A straight apostrophe in "s’inscrire" would end the string there and break the build.
 * French also puts a space before "?", "!" and ":".
 */
export const fr: CustomerTexts = {
  form: {
    closed:
      'Ce formulaire est fermé pour le moment, donc personne ne peut s’inscrire ici. Réessaie un autre jour.',
    noAddress: 'Cette adresse e-mail est incomplète. Vérifie-la et réessaie.',
    fullMailbox:
      'Cette adresse a déjà reçu tant d’e-mails d’inscription aujourd’hui que nous ne pouvons plus en envoyer. Cherche le nôtre, aussi dans les spams, ou inscris-toi à nouveau demain.',
    confirmationHint:
      'Tu vas d’abord recevoir un e-mail, où tu dis oui. Tu peux te désabonner à tout moment.',
    sent: 'Merci !',
    noMailHint: 'Pas d’e-mail ? Regarde dans les spams, ou inscris-toi à nouveau.',
    back: 'Retour à la page',
    mail: {
      // Puts the name in front, followed by a colon, so it needs no preposition: Atelier Nord
      // gives "Atelier Nord : veux-tu recevoir nos e-mails ?". With "de" the same name would
      // require "d’Atelier Nord". "Nos" then speaks for the business.
      subject: (name) => `${name} : veux-tu recevoir nos e-mails ?`,
      text: (name) =>
        `Quelqu’un a inscrit cette adresse pour recevoir les actualités et les offres envoyées par ${name}.\n\nC’était toi ? Clique sur le bouton et dis oui. Sinon, tu peux oublier cet e-mail : rien ne change.`,
      button: 'Oui, c’était moi',
    },
    // "Signé" does the work of "from" here, again without a "de" that would depend on the first
    // letter of the name.
    reward: (name) => `Un merci signé ${name}`,
  },
  consent: {
    mail: {
      subject: (name) => `${name} : aimerais-tu recevoir nos e-mails ?`,
      // "Chez" goes before any name unchanged, and "on" lets the business speak without a verb
      // that must agree with the name. The closing sentence promises silence to a reader who
      // doesn't answer.
      text: (name) =>
        `Chez ${name}, on aimerait t’envoyer des actualités et des offres par e-mail.\n\nClique sur le bouton pour répondre. Si tu ne fais rien, tu ne recevras plus d’e-mails à ce sujet.`,
      button: 'Répondre oui ou non',
    },
    chat: {
      // "Sur" takes the platform name without an article. The request to object comes first
      // because an answer given by the wrong person would count for an address that isn't theirs
      // in that chat.
      from: (platform) =>
        `Cette adresse a été donnée dans une discussion sur ${platform}. Si ce n’était pas toi, dis-le avant de répondre.`,
      notMe: 'Ce n’était pas moi',
      thanks: 'Merci de nous l’avoir dit. Ton adresse n’est plus liée à cette discussion.',
    },
    // "Envoyés par" agrees with "e-mails" and not with the name, so the title is correct whatever
    // the business is called.
    title: (name) => `E-mails envoyés par ${name}`,
    invalidLink:
      'Ce lien ne fonctionne plus. Si tu as des questions sur ces e-mails, adresse-toi à l’entreprise.',
    yourAddress: 'ton adresse',
    answers: {
      pending: {
        // The address stands before the name, yet the parameters stay in the order name, email
        // that callers use for every language. With yourAddress in the slot it reads "recevoir à
        // ton adresse".
        sentence: (name, email) =>
          `Acceptes-tu de recevoir à ${email} les actualités et les offres envoyées par ${name} ?`,
        yes: 'Oui, avec plaisir',
        no: 'Non merci',
      },
      confirmed: {
        sentence: (name, email) =>
          `Merci, c’est fait ! Tu recevras à ${email} les e-mails envoyés par ${name}, et tu n’as rien d’autre à faire.`,
        no: 'Me désabonner',
      },
      unsubscribed: {
        // The passive keeps the name behind "par" and avoids making it the subject, so no verb has
        // to agree with a plural business name.
        sentence: (name, email) => `Aucun e-mail n’est envoyé par ${name} à ${email}.`,
        yes: 'Finalement, je veux les e-mails',
      },
      reading: {
        sentence: (name, email) => `Tu reçois à ${email} les actualités et les offres envoyées par ${name}.`,
        no: 'Me désabonner',
      },
      reporting: {
        // Covers two cases with one button: mails that were never requested, and a single mail
        // that is wrong in some way. Either way the text promises that nothing more arrives, so a
        // report has to stop the mails as well.
        sentence: (name, email) =>
          `Tu n’as jamais demandé les e-mails envoyés par ${name}, ou celui-ci pose problème ? Signale-le, et plus rien n’arrivera à ${email}.`,
        no: 'Signaler un abus',
      },
      reported: {
        sentence: (name, email) =>
          `Merci de nous l’avoir dit. Plus aucun e-mail n’est envoyé par ${name} à ${email}.`,
        yes: 'Finalement, je veux les e-mails',
      },
    },
  },
  report: {
    title: 'Signaler cette page',
    intro:
      'Dis-nous ce qui ne va pas sur cette page. Nous regardons chaque signalement, et l’entreprise ne sait pas qui l’a envoyé.',
    reasonLabel: 'Qu’est-ce qui ne va pas ?',
    reasons: {
      phishing: 'Demande des mots de passe, des codes ou des données de carte bancaire',
      scam: 'Arnaque ou contenu trompeur',
      impersonation: 'Se fait passer pour quelqu’un d’autre',
      spam: 'Spam',
      hate: 'Haine, violence ou harcèlement',
      other: 'Autre chose',
    },
    details: 'Qu’as-tu vu ? (facultatif)',
    email: 'Ton adresse e-mail, si nous pouvons t’écrire (facultatif)',
    send: 'Envoyer le signalement',
    noReason: 'Choisis ce qui ne va pas.',
    noAddress: 'Cette adresse e-mail est incomplète. Vérifie-la, ou laisse le champ vide.',
    thanks: 'Merci !',
    received: 'Nous avons bien reçu ton signalement et allons regarder la page.',
    back: 'Retour à la page',
  },
  gone: {
    missing: {
      title: 'Il n’y a pas de page ici',
      text: 'Vérifie l’adresse, ou demande à la personne qui te l’a donnée.',
    },
    closed: {
      title: 'Cette page n’est plus disponible',
      text: 'Tu cherches l’entreprise ? Contacte-la par un autre moyen.',
    },
    link: 'Ce lien ne fonctionne plus. Demande-en un nouveau à la personne qui te l’a envoyé.',
  },
  domainSteps: {
    // From here on the reader is addressed as "vous", as in "Ouvrez" and "Ajoutez". Keep new steps
    // in that form, or the mail would switch between the two.
    subject: (domain) => `Enregistrements DNS pour ${domain}`,
    intro: (domain) =>
      `Bonjour ! Une entreprise envoie ses e-mails avec Brindlemark et souhaite qu’ils partent de ${domain}. Pour cela, le DNS du domaine a besoin des enregistrements ci-dessous. Ils ne changent rien au site web ni à la boîte de réception.`,
    open: 'Ouvrez les paramètres DNS du domaine.',
    add: 'Ajoutez chaque enregistrement exactement comme il est écrit ici. Si le nom se complète tout seul, saisissez le nom court.',
    noProxy: 'Chez Cloudflare, réglez chaque enregistrement sur « DNS only ».',
    done: 'C’est tout. Brindlemark trouve les enregistrements tout seul, souvent en moins d’une heure.',
    needed: 'Nécessaires :',
    optional: 'En plus, pour une adresse de retour sur le domaine :',
    dmarc: 'Utile aussi, car le domaine n’a pas encore d’enregistrement DMARC :',
    type: 'Type',
    name: 'Nom',
    short: 'Nom court',
    value: 'Valeur',
    priority: 'Priorité',
    end: 'Si vous ne vous occupez pas de ce domaine, vous pouvez ignorer cet e-mail.',
  },
}
