/*
 * Holds the Spanish wording for the sign-up form, its mails, the consent page, page reports, dead
 * links and the DNS instructions. Entries without values are strings; the others are functions
 * that put their arguments into a template and return the result, with no lookup and no side
 * effect. The consent answers are grouped by state, so the code showing the page can take the
 * sentence and its button labels from the same group. Picking them from different groups would put
 * a button under a sentence it doesn't answer.
 */
import type { CustomerTexts } from './customerTexts.ts'

/**
 * The reader is addressed as "tú" in all parts, so a new sentence needs forms such as "pulsa" or
 * "revisa". Questions and exclamations need their opening mark too, also when they begin in the
 * middle of a text.
 */
export const es: CustomerTexts = {
  form: {
    closed:
      'Este formulario está cerrado ahora mismo, así que nadie puede apuntarse aquí. Vuelve a intentarlo otro día.',
    noAddress: 'Esa dirección de correo no está completa. Revisa cómo la has escrito e inténtalo de nuevo.',
    fullMailbox:
      'Esta dirección ya ha recibido hoy tantos correos de inscripción que no podemos enviar más. Busca el nuestro, también en el spam, o apúntate otra vez mañana.',
    confirmationHint:
      'Primero te llega un correo para que digas que sí. Puedes darte de baja cuando quieras.',
    sent: '¡Gracias!',
    noMailHint: '¿No te llega el correo? Mira en el spam o apúntate otra vez.',
    back: 'Volver a la página',
    mail: {
      // "de" is followed by the name exactly as given, without merging into "del". A business
      // called El Faro gives "¿Quieres recibir correos de El Faro?", which is right for an article
      // that belongs to a name.
      subject: (name) => `¿Quieres recibir correos de ${name}?`,
      // Speaks of "alguien" because the form can't tell who typed the address. Reading on, the
      // owner learns that doing nothing leaves everything as it was, so no subscription may start
      // before the confirmation.
      text: (name) =>
        `Alguien ha apuntado esta dirección para recibir novedades y ofertas de ${name}.\n\n¿Has sido tú? Pulsa el botón y di que sí. Si no has sido tú, olvida este correo: no cambia nada.`,
      button: 'Sí, he sido yo',
    },
    // Worded as a gift given in thanks, with the name in the middle of the sentence, so the text
    // after it has to stay when the name is long.
    reward: (name) => `Un regalo de ${name} para darte las gracias`,
  },
  consent: {
    mail: {
      subject: (name) => `¿Te gustaría recibir correos de ${name}?`,
      // Asks for permission without claiming a sign-up. The last sentence rules out a second
      // request to a reader who stays silent.
      text: (name) =>
        `¿Quieres que te lleguen por correo novedades y ofertas de ${name}?\n\nPulsa el botón para responder. Si no haces nada, no recibirás más correos sobre esto.`,
      button: 'Responder sí o no',
    },
    chat: {
      // The platform follows "de" without an article, so pass the bare name of the service.
      from: (platform) =>
        `Esta dirección se dio en un chat de ${platform}. Si no has sido tú, dilo antes de responder.`,
      notMe: 'No he sido yo',
      thanks: 'Gracias por avisarnos. Tu dirección ya no pertenece a ese chat.',
    },
    title: (name) => `Correos de ${name}`,
    invalidLink:
      'Este enlace ya no funciona. Si tienes dudas sobre los correos de este negocio, pregúntale directamente.',
    yourAddress: 'tu dirección',
    answers: {
      pending: {
        // The address comes before the name in the sentence, but the parameters keep the order
        // name, email. Callers pass them the same way for every language, so don't reorder them to
        // match the Spanish word order.
        sentence: (name, email) => `¿Quieres recibir en ${email} novedades y ofertas de ${name}?`,
        yes: 'Sí, por favor',
        no: 'No, gracias',
      },
      confirmed: {
        // Future tense, since the reader has just agreed and the mails are still to come;
        // "reading" below uses the present for somebody who already gets them.
        sentence: (name, email) =>
          `¡Gracias, ya está todo listo! Recibirás en ${email} los correos de ${name} y no tienes que hacer nada más.`,
        no: 'Darme de baja',
      },
      unsubscribed: {
        sentence: (name, email) => `No recibirás correos de ${name} en ${email}.`,
        yes: 'Al final sí quiero recibir correos',
      },
      reading: {
        sentence: (name, email) => `Recibes en ${email} novedades y ofertas de ${name}.`,
        no: 'Darme de baja',
      },
      reporting: {
        // "Este" means the mail the reader came from, so the sentence suits a visitor who arrived
        // through a mail and not one who just opened a page.
        sentence: (name, email) =>
          `¿Nunca pediste correos de ${name}, o hay algo mal en este? Denúncialo y no llegará nada más a ${email}.`,
        no: 'Denunciar abuso',
      },
      reported: {
        sentence: (name, email) => `Gracias por avisarnos. No recibirás más correos de ${name} en ${email}.`,
        yes: 'Al final sí quiero recibir correos',
      },
    },
  },
  report: {
    title: 'Denunciar esta página',
    intro:
      'Cuéntanos qué está mal en esta página. Miramos todas las denuncias, y el negocio no sabe quién las envía.',
    reasonLabel: '¿Qué está mal?',
    reasons: {
      phishing: 'Pide contraseñas, códigos o datos de tarjetas',
      scam: 'Una estafa o algo falso',
      impersonation: 'Se hace pasar por quien no es',
      spam: 'Spam',
      hate: 'Odio, violencia o acoso',
      other: 'Otra cosa',
    },
    details: '¿Qué has visto? (opcional)',
    email: 'Tu dirección de correo, si podemos escribirte (opcional)',
    send: 'Enviar denuncia',
    noReason: 'Elige qué está mal.',
    noAddress: 'Esa dirección de correo no está completa. Revisa cómo la has escrito o deja el campo vacío.',
    thanks: '¡Gracias!',
    received: 'Hemos recibido tu denuncia y vamos a mirar la página.',
    back: 'Volver a la página',
  },
  gone: {
    missing: {
      title: 'Aquí no hay ninguna página',
      text: 'Comprueba la dirección o pregunta a quien te la dio.',
    },
    closed: {
      title: 'Esta página ya no está disponible',
      text: '¿Buscas este negocio? Ponte en contacto por otra vía.',
    },
    link: 'Este enlace ya no funciona. Pide uno nuevo a quien te lo envió.',
  },
  domainSteps: {
    // The domain is the only value in the DNS part that changes the text. The labels for type,
    // name, value and priority are fixed and describe whatever records are listed.
    subject: (domain) => `Registros DNS para ${domain}`,
    intro: (domain) =>
      `¡Hola! Una empresa envía sus correos con Brindlemark y quiere que salgan de ${domain}. Para eso, el DNS del dominio necesita los registros de abajo. No cambian nada en la web ni en la bandeja de entrada.`,
    open: 'Abre los ajustes de DNS del dominio.',
    add: 'Añade cada registro exactamente como está aquí. Si el nombre se completa solo, escribe el corto.',
    noProxy: 'En Cloudflare, pon cada registro en "DNS only".',
    done: 'Eso es todo. Brindlemark encuentra los registros por sí solo, a menudo en menos de una hora.',
    needed: 'Necesarios:',
    optional: 'Extra, para una dirección de devolución en el dominio:',
    dmarc: 'También conviene, porque el dominio aún no tiene un registro DMARC:',
    type: 'Tipo',
    name: 'Nombre',
    short: 'Nombre corto',
    value: 'Valor',
    priority: 'Prioridad',
    end: 'Si no te encargas de este dominio, puedes ignorar este correo.',
  },
}
