/*
 * Words the whole path of sending from one's own domain in Spanish: adding it, copying DNS
 * records, checking them, going live, changing the address and removing it. Texts for one stage
 * share a key segment, so 'status' labels the domain, 'rec' a single DNS record, 'hint' the repair
 * for that record, 'blocker' what still holds the domain back and 'err' a refused action. General
 * DNS steps sit beside 'provider' steps that name a known DNS host and its menus. Unlike the
 * type-only imports, config is a real runtime import, needed for the support address.
 */
import { config } from '../../../config.ts'
import type { mailDomain as mailDomainEn } from '../../en/mail/mailDomain.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Two texts use backticks because `${config.supportEmail}` is filled once, when this module loads;
 * slots such as {from} have no dollar sign and stay in the string for later. The 'doubled' hint
 * covers DNS pages that append the zone: typing "mail.tunegocio.es" in zone "tunegocio.es" yields
 * "mail.tunegocio.es.tunegocio.es", whereas the short name "mail" yields the right one. The
 * 'Plain' variants avoid slots for button and box names. "Tres registros CNAME" and "estos dos
 * registros" are fixed words, not {n}, so they must be edited if those record counts change.
 */
export const mailDomain: LanguagePackTexts<typeof mailDomainEn> = {
  'mailDomain.title': 'Envía desde tu propio dominio',
  'mailDomain.intro':
    'Ahora mismo tus correos salen de una dirección de Brindlemark. Con tu propio dominio salen de una dirección como hola@mail.tunegocio.es. La gente sabe que eres tú, y los servicios de correo se fían más.',
  'mailDomain.noSender': 'Guarda primero el remitente de arriba. Después podrás añadir tu propio dominio.',
  'mailDomain.ownerOnly': 'Solo el propietario del espacio de trabajo puede añadir o cambiar el dominio.',
  'mailDomain.help': 'Cómo funciona',

  'mailDomain.tipTitle': 'Consejo: usa un subdominio, como mail.tunegocio.es',
  'mailDomain.tip':
    'Un subdominio es una palabra más delante de tu dominio. Así tus newsletters se ganan su propia reputación en los servicios de correo. Si alguien marca una como spam, los correos que escribes desde tu dirección de siempre no lo notan. Y los registros que usan tu web y tu bandeja de entrada se quedan como están.',
  'mailDomain.domainLabel': 'Dominio',
  'mailDomain.domainPlaceholder': 'mail.tunegocio.es',
  'mailDomain.localLabel': 'Dirección',
  'mailDomain.localPlaceholder': 'hola',
  'mailDomain.preview': 'Tus correos saldrán de {from}',
  'mailDomain.add': 'Añadir dominio',

  'mailDomain.status.creating': 'Preparando',
  'mailDomain.status.pending': 'Esperando al DNS',
  'mailDomain.status.verified': 'Listo',
  'mailDomain.status.failed': 'No encontrado',
  'mailDomain.status.broken': 'No funciona',
  'mailDomain.status.removing': 'Quitando',

  'mailDomain.fromNow': 'Tus campañas y automatizaciones salen de {from}.',
  'mailDomain.fromShared':
    'Hasta que tu dominio esté listo, tus correos salen de {from}. Las respuestas te siguen llegando a ti.',
  'mailDomain.brokenText':
    'Tu dominio ha dejado de funcionar, así que por ahora tus correos salen de {from}. Vuelve a poner los registros marcados abajo y pulsa Comprobar.',
  'mailDomain.confirmNote':
    'Los correos de confirmación, los que recibe la gente al apuntarse, salen siempre de {shared}.',
  'mailDomain.fromOwn':
    'Las campañas y automatizaciones se envían desde {from}. Los correos de confirmación se envían desde {shared}.',

  'mailDomain.preparing': 'Estamos preparando los registros de tu dominio. Tarda un momento.',
  'mailDomain.stepsTitle': 'Qué hay que hacer',
  'mailDomain.step1':
    'Abre la web donde gestionas tu dominio. Suele ser donde lo compraste, como GoDaddy, IONOS, Cloudflare o tu empresa de hosting.',
  'mailDomain.step2': 'Busca la página que se llama DNS, Registros DNS o Configuración de DNS.',
  'mailDomain.step3':
    'Añade los {n} registros de abajo, de uno en uno. Copia cada nombre y cada valor tal cual.',
  'mailDomain.step4':
    'Vuelve y pulsa Comprobar. Los registros pueden tardar unos minutos en aparecer, o hasta un día.',
  'mailDomain.hostHint':
    'Muchas páginas de DNS añaden solas {zone} al nombre. En ese caso, escribe solo el nombre corto.',

  'mailDomain.provider.at': 'El DNS de tu dominio está en {name}',
  'mailDomain.provider.open': 'Abrir {name}',
  'mailDomain.provider.step1': 'Inicia sesión en {name} y ve a {path}.',
  'mailDomain.provider.step2': 'Pulsa {add} y elige el tipo CNAME.',
  'mailDomain.provider.step2Plain': 'Añade un registro nuevo y elige el tipo CNAME.',
  'mailDomain.provider.step3':
    'Copia el nombre corto en {nameField} y el valor en {valueField}. Haz lo mismo con los {n} registros de abajo.',
  'mailDomain.provider.step3Plain':
    'Copia el nombre corto en la casilla del nombre y el valor en la casilla del valor. Haz lo mismo con los {n} registros de abajo.',
  'mailDomain.provider.noProxy':
    'Desactiva la nube naranja, para que en cada registro ponga DNS only. Si no, Cloudflare lo oculta.',
  'mailDomain.provider.step4': 'Vuelve aquí y pulsa Comprobar. Puede tardar unos minutos, o hasta un día.',
  'mailDomain.provider.usually':
    'Los menús cambian de vez en cuando. Si algo se llama de otra forma, busca DNS.',

  'mailDomain.requiredTitle': 'Los {n} registros que necesitas',
  'mailDomain.col.type': 'Tipo',
  'mailDomain.col.name': 'Nombre',
  'mailDomain.col.short': 'Nombre corto',
  'mailDomain.col.value': 'Valor',
  'mailDomain.col.priority': 'Prioridad',
  'mailDomain.copy': 'Copiar',
  'mailDomain.copied': 'Copiado',

  'mailDomain.rec.found': 'Encontrado',
  'mailDomain.rec.missing': 'Aún no aparece',
  'mailDomain.rec.wrong': 'Tiene otro valor',
  'mailDomain.rec.extra': 'Otro registro estorba',
  'mailDomain.rec.doubled': 'Nombre repetido',
  'mailDomain.rec.unknown': 'Sin comprobar',
  'mailDomain.hint.doubled':
    'Tu página de DNS ha añadido {zone} al nombre por segunda vez. Elimina el registro y añádelo de nuevo con el nombre corto.',
  'mailDomain.hint.extraMx': 'En {name} solo puede haber un registro MX. Elimina allí los demás.',
  'mailDomain.hint.extraSpf':
    'En {name} solo puede haber un registro que empiece por v=spf1. Elimina allí el otro.',
  'mailDomain.hint.wrong': 'Cambia el valor por el que aparece aquí.',

  'mailDomain.extraTitle':
    'Además, si quieres: {n} registros para recibir los correos devueltos en tu dominio',
  'mailDomain.extraTitle.one':
    'Además, si quieres: un registro para recibir los correos devueltos en tu dominio',
  'mailDomain.extraText':
    'No hacen falta para enviar. Con estos registros, los correos devueltos van a {name}, en tu propio dominio, y eso da a los servicios de correo una señal más de que eres tú.',
  'mailDomain.extraActive': 'Tu dirección para correos devueltos, {name}, funciona.',
  'mailDomain.extraStuck':
    'Amazon aún no encuentra estos dos registros. Compáralos con los valores de aquí y pulsa Comprobar.',

  'mailDomain.dmarcTitle': 'Añade también un registro DMARC',
  'mailDomain.dmarcText':
    'Gmail y Yahoo esperan un registro DMARC, y {domain} aún no tiene ninguno. Este solo dice que hay DMARC. No cambia nada en cómo llegan tus correos.',
  'mailDomain.dmarcFound': 'Registro DMARC encontrado en {at}.',

  'mailDomain.check': 'Comprobar',
  'mailDomain.checked': 'Última comprobación: {time}',
  'mailDomain.progress': '{found} de {n} registros encontrados',
  'mailDomain.autoCheck':
    'Brindlemark también lo comprueba solo cada 30 minutos, y te escribirá cuando el dominio esté listo.',

  'mailDomain.failedDkim':
    'Amazon, que envía nuestros correos, dejó de buscar los tres registros CNAME a los tres días. Quita el dominio y añádelo de nuevo. Recibirás registros nuevos para añadir.',
  'mailDomain.blocker.dkim': 'Los tres registros CNAME aún no aparecen.',
  'mailDomain.blocker.mail_from': 'Los registros MX y TXT de {mailFrom} aún no aparecen.',
  'mailDomain.blocker.association':
    'Brindlemark aún está preparando el dominio. Pulsa Comprobar dentro de un minuto.',
  'mailDomain.blocker.identity_missing':
    'El dominio no está en Amazon. Pulsa Comprobar para prepararlo otra vez. Recibirás registros nuevos.',
  'mailDomain.blocker.identity_taken': `Otra configuración de Amazon ya usa este dominio, así que Brindlemark no lo toca. Quita aquí el dominio y escribe a ${config.supportEmail}.`,
  'mailDomain.blocker.dns_removed': 'Los registros CNAME se han eliminado de tu DNS.',
  'mailDomain.ready': 'Todos los registros están en su sitio.',

  'mailDomain.changeAddress': 'Cambiar dirección',
  'mailDomain.saveAddress': 'Guardar dirección',
  'mailDomain.cancel': 'Cancelar',
  'mailDomain.remove': 'Quitar dominio',
  'mailDomain.removeConfirm':
    '¿Quitar {domain}? Tus correos vuelven a salir de {shared}. Si quieres usar el dominio más adelante, tendrás que añadirlo de nuevo y recibirás registros nuevos.',
  'mailDomain.removeAfter': 'Después de quitarlo, puedes eliminar los registros de tu DNS.',
  'mailDomain.postmaster':
    'Consejo: añade tu dominio también a Google Postmaster Tools. Muestra cómo ve Gmail los correos que envías.',
  'mailDomain.postmasterLink': 'Abrir Google Postmaster Tools',

  'mailDomain.send.title': '¿Otra persona se encarga de tu dominio?',
  'mailDomain.send.text':
    'Envía estos pasos a tu agencia web o a quien lleve tu web en el equipo. Recibirá los registros y una guía corta, nada más.',
  'mailDomain.send.label': 'Su correo',
  'mailDomain.send.button': 'Enviar los pasos',
  'mailDomain.send.sent': 'Enviado a {to}.',

  'mailDomain.err.domain_empty': 'Escribe el dominio desde el que quieres enviar, como mail.tunegocio.es.',
  'mailDomain.err.domain_email': 'Escribe solo el dominio, lo que va después de la @.',
  'mailDomain.err.domain_invalid': 'Eso no parece un dominio. Escríbelo así: mail.tunegocio.es.',
  'mailDomain.err.domain_too_long': 'Ese dominio es demasiado largo.',
  'mailDomain.err.domain_ip': 'Escribe un nombre de dominio, no una dirección IP.',
  'mailDomain.err.domain_free_mail':
    'No puedes enviar desde un servicio de correo gratuito como Gmail u Outlook. Usa un dominio que sea de tu negocio.',
  'mailDomain.err.domain_reserved': 'Ese dominio no se puede usar. Usa un dominio que sea de tu negocio.',
  'mailDomain.err.local_empty': 'Escribe la primera parte de la dirección, como hola o novedades.',
  'mailDomain.err.local_invalid':
    'Usa letras minúsculas (a-z), cifras, puntos, guiones o guiones bajos. Empieza y termina con una letra o una cifra.',
  'mailDomain.err.local_reserved':
    'Esa dirección está reservada para los sistemas de correo. Elige otra, como hola o novedades.',

  'mailDomain.err.taken': `Otro espacio de trabajo de Brindlemark ha añadido este dominio. Si es tuyo, escribe a ${config.supportEmail}.`,
  'mailDomain.err.one_domain': 'Este espacio de trabajo ya tiene un dominio. Quítalo antes de añadir otro.',
  'mailDomain.err.too_soon': 'Se acaba de comprobar. Inténtalo de nuevo en unos segundos.',
  'mailDomain.err.unavailable': 'Amazon no ha respondido. Inténtalo de nuevo en un minuto.',
  'mailDomain.err.rejected':
    'Amazon no ha aceptado este dominio. Revisa cómo está escrito e inténtalo de nuevo.',
  'mailDomain.err.no_sender':
    'Guarda primero el remitente de arriba. Después podrás añadir tu propio dominio.',
  'mailDomain.err.not_enabled': 'El email aún no está activado en este espacio de trabajo.',
  'mailDomain.err.not_found': 'Este espacio de trabajo aún no tiene dominio. Recarga la página.',
  'mailDomain.err.not_configured': 'El envío de correos aún no está preparado en el servidor.',
  'mailDomain.err.removing': 'Estamos quitando este dominio. Inténtalo de nuevo en un minuto.',
  'mailDomain.err.released_recently':
    'Este dominio no se preparó a tiempo. Puedes añadirlo de nuevo una semana después de que se quitara.',
  'mailDomain.err.steps_address': 'Escribe el correo de la persona que se encarga de tu dominio.',
  'mailDomain.err.steps_limit': 'Puedes enviar los pasos cinco veces al día. Inténtalo de nuevo mañana.',
  'mailDomain.err.steps_again': 'Los pasos ya se han enviado hoy a esa dirección.',
  'mailDomain.err.steps_not_now': 'Puedes enviar los pasos mientras el dominio espera sus registros.',
}
