/*
 * Carries the Spanish texts for mail automations, from the list and the editor to the reasons one
 * is paused or waiting. Keys are grouped by prefix: trigger for what starts it, steps for its
 * mails, window for allowed hours, stop and again for leaving and re-entering, and rules for how
 * edits affect people already inside. Paused and waiting are separate groups: the paused texts
 * speak of an automation that needs resuming, while the waiting texts explain why mails are being
 * held back. Much of the wording states behaviour, so a change to that behaviour needs a matching
 * change here.
 */
import type { sequences as sequencesEn } from '../../en/mail/sequences.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The seq.why texts are sentence endings for {why} in seq.paused.auto, which is why they start in
 * lower case and bring their own full stop: "…para proteger tus envíos: demasiadas personas se
 * dieron de baja. Lo revisaremos y te escribiremos." Days are numbered from 0 for Sunday, as in
 * JavaScript's getDay, so reordering them would mislabel the week. By the window texts, 22 to 6
 * runs past midnight, and 9 to 9 means any hour of any day. The limits of 10 mails, 30 days and
 * 500 people are typed into the sentences, not passed in as slots.
 */
export const sequences: LanguagePackTexts<typeof sequencesEn> = {
  'seq.list.title': 'Automatizaciones de correo',
  'seq.list.subtitle':
    'Correos que salen solos. Uno de bienvenida cuando alguien se apunta, o una serie corta durante unos días.',
  'seq.list.new': 'Nueva automatización de correo',
  'seq.list.emptyTitle': 'Aún no hay automatizaciones',
  'seq.list.emptyText':
    'Empieza con un correo de bienvenida. Sale solo cuando alguien confirma su dirección de correo.',
  'seq.list.untitled': 'Automatización sin nombre',
  'seq.list.welcomeFor': 'Bienvenida: {form}',
  'seq.list.joined': 'Han entrado: {n}',
  'seq.list.emails': '{n} correos',
  'seq.list.oneEmail': '1 correo',
  'seq.list.notOpen':
    'Las automatizaciones no envían correos hasta que Brindlemark active los envíos en tu espacio de trabajo. Ya puedes prepararlas.',
  'seq.list.firstEmail': 'Correo 1',
  'seq.list.archived': 'Archivadas ({n})',
  'seq.status.draft': 'Sin iniciar',
  'seq.status.active': 'Activa',
  'seq.status.paused': 'En pausa',
  'seq.status.archived': 'Archivada',
  'seq.trigger.title': 'Cuándo empieza',
  'seq.trigger.line.form': 'Empieza cuando alguien confirma en "{form}"',
  'seq.trigger.line.formAny': 'Empieza cuando alguien confirma en cualquier formulario de suscripción',
  'seq.trigger.line.dm': 'Empieza cuando alguien confirma un correo que te dio en un DM',
  'seq.trigger.line.tag': 'Empieza cuando se añade la etiqueta "{tag}"',
  'seq.trigger.line.segment': 'Empieza cuando alguien entra en el segmento "{segment}"',
  'seq.trigger.line.missing': 'Elige cuándo empieza',
  'seq.trigger.type.form': 'Alguien confirma en un formulario',
  'seq.trigger.type.dm': 'Alguien confirma su correo tras un DM',
  'seq.trigger.type.tag': 'Un contacto recibe una etiqueta',
  'seq.trigger.type.segment': 'Un contacto entra en un segmento',
  'seq.trigger.anyForm': 'Cualquier formulario',
  'seq.trigger.pickForm': 'Elige un formulario',
  'seq.trigger.noTags': 'Aún no tienes etiquetas. Se crean en Ajustes del chat o en un contacto.',
  'seq.trigger.pickTag': 'Elige una etiqueta',
  'seq.trigger.pickSegment': 'Elige un segmento',
  'seq.trigger.unknown': '(ya no existe)',
  'seq.trigger.formGone':
    'El formulario de suscripción que la inicia se ha eliminado, así que ya nadie puede apuntarse.',
  'seq.trigger.welcomeFixed':
    'Este es el correo de bienvenida del formulario "{form}". Empieza cuando alguien confirma en ese formulario. Quien se apunta en él otra vez lo vuelve a recibir como pronto a los 30 días.',
  'seq.trigger.noteForm':
    'Empieza cuando pulsan el botón del correo que les pide confirmar. Antes de eso, nadie recibe nada.',
  'seq.trigger.noteDm': 'Empieza cuando pulsan el botón del correo que les pide confirmar.',
  'seq.trigger.noteTag':
    'Solo la reciben quienes han confirmado su correo. Si alguien recibe la etiqueta antes de confirmar, empieza cuando confirma.',
  'seq.trigger.noteSegment':
    'Brindlemark se da cuenta cuando un contacto cambia y pasa a estar en el segmento, o cuando confirma y ya estaba en él. Si alguien entra solo porque ha pasado el tiempo, por ejemplo por el mes de su cumpleaños, se nota la próxima vez que cambie su contacto.',
  'seq.steps.title': 'Correos',
  'seq.steps.email': 'Correo {n}',
  'seq.steps.wait': 'Esperar',
  'seq.steps.waitFirst': 'después de entrar',
  'seq.steps.waitNext': 'después del correo anterior',
  'seq.steps.hours': 'horas',
  'seq.steps.hours.one': 'hora',
  'seq.steps.days': 'días',
  'seq.steps.days.one': 'día',
  'seq.steps.rightAway': 'Sale enseguida.',
  'seq.steps.rightAwayWithin': 'Sale enseguida, dentro del horario de abajo.',
  'seq.steps.edit': 'Editar correo',
  'seq.steps.test': 'Enviarme una prueba',
  'seq.steps.testSent': 'Enviado a {email}.',
  'seq.steps.remove': 'Quitar',
  'seq.steps.removeConfirm':
    '¿Quitar este correo de la automatización? Quienes ya lo han recibido lo conservan.',
  'seq.steps.add': 'Añadir un correo',
  'seq.steps.max': 'Una automatización tiene 10 correos como máximo.',
  'seq.steps.noSubject': 'Aún sin asunto',
  'seq.steps.stat.sent': 'Enviados',
  'seq.steps.stat.delivered': 'Entregados',
  'seq.steps.stat.bounced': 'No llegaron',
  'seq.steps.stat.unsubs': 'Bajas',
  'seq.steps.stat.complained': 'Marcados como spam',
  'seq.window.title': 'Cuándo salen los correos',
  'seq.window.any': 'A cualquier hora',
  'seq.window.limit': 'Solo en este horario',
  'seq.window.from': 'Desde',
  'seq.window.to': 'Hasta',
  'seq.window.days': 'Qué días',
  'seq.window.tz': 'Las horas son de la zona horaria de tu espacio de trabajo, {tz}.',
  'seq.window.hint':
    'Si a un correo le toca salir fuera de este horario, espera a la próxima hora que esté dentro.',
  'seq.window.same':
    'Desde y Hasta son la misma hora, así que los correos salen a cualquier hora de cualquier día. Elige dos horas distintas.',
  'seq.window.overnight': 'Si Hasta es antes que Desde, el horario pasa de medianoche.',
  'seq.day.0': 'Dom',
  'seq.day.1': 'Lun',
  'seq.day.2': 'Mar',
  'seq.day.3': 'Mié',
  'seq.day.4': 'Jue',
  'seq.day.5': 'Vie',
  'seq.day.6': 'Sáb',
  'seq.stop.label': 'Parar cuando el contacto reciba esta etiqueta',
  'seq.stop.none': 'No parar por ninguna etiqueta',
  'seq.stop.hint':
    'Por ejemplo, una etiqueta que añades cuando alguien reserva. Desde ese momento no recibe más correos de esta automatización.',
  'seq.again.label': 'Dejar que la gente la repita',
  'seq.again.hint':
    'Quien ya la ha terminado puede volver a entrar, como mucho una vez cada 30 días. Si está desactivado, cada persona pasa una sola vez.',
  'seq.rules.title': 'Qué pasa si la cambias',
  'seq.rules.1': 'Quien entra recibe la automatización tal como está en ese momento.',
  'seq.rules.2': 'Quienes ya están dentro reciben cada correo tal como está cuando sale.',
  'seq.rules.3':
    'Una espera más larga vale para todos. Una más corta vale para quienes lleguen a ese correo después del cambio.',
  'seq.rules.4': 'Quienes ya han terminado no reciben los correos que añadas más adelante.',
  'seq.stats.joined': 'Han entrado',
  'seq.stats.waiting': 'Esperan un correo',
  'seq.stats.sent': 'Correos enviados',
  'seq.editor.back': 'Automatizaciones de correo',
  'seq.editor.namePlaceholder': 'Ponle un nombre',
  'seq.editor.loading': 'Abriendo la automatización…',
  'seq.editor.notFound': 'No se ha encontrado esta automatización.',
  'seq.editor.creating': 'Preparando el correo de bienvenida…',
  'seq.editor.save': 'Guardar cambios',
  'seq.editor.unsaved': 'Tienes cambios sin guardar.',
  'seq.editor.start': 'Iniciar',
  'seq.editor.pause': 'Pausar',
  'seq.editor.resume': 'Reanudar',
  'seq.editor.resumeConfirm':
    'Personas que esperan un correo: {n}. Cuando reanudes, los correos a los que ya les toca salen en cuanto esta automatización pueda enviar. Si alguno ya llega tarde, cámbialo antes.',
  'seq.editor.archive': 'Archivar',
  'seq.editor.delete': 'Eliminar',
  'seq.editor.archiveConfirm':
    '¿Archivar esta automatización? No entra nadie más, y quienes están dentro no reciben más correos. No podrás volver a iniciarla.',
  'seq.editor.deleteConfirm': '¿Eliminar esta automatización y sus correos?',
  'seq.editor.startHint':
    'Cuando pulses Iniciar, Brindlemark revisa todos los correos. Quien cumpla la condición a partir de entonces los recibe, cada correo a su hora. Quien ya la cumple no los recibe.',
  'seq.editor.archived': 'Esta automatización está archivada. No entra nadie ni se envía nada.',
  'seq.editor.readOnly': 'Puedes ver esta automatización. Solo los editores pueden cambiarla.',
  'seq.paused.user':
    'La has pausado. Nadie recibe correos hasta que pulses Reanudar. Sigue entrando gente nueva, y se queda esperando.',
  'seq.paused.checks':
    'En pausa: un correo tiene un problema por corregir. Ábrelo, corrige lo que aparece en Revisiones y pulsa Reanudar.',
  'seq.paused.auto':
    'Brindlemark la ha pausado para proteger tus envíos: {why} Lo revisaremos y te escribiremos.',
  'seq.paused.adminResume':
    'Como administrador de Brindlemark, puedes reanudarla. El recuento empieza de cero desde ahora.',
  'seq.why.bounces': 'demasiadas direcciones no funcionaron.',
  'seq.why.complaints': 'demasiadas personas marcaron un correo como spam.',
  'seq.why.unsubscribes': 'demasiadas personas se dieron de baja.',
  'seq.why.blocks': 'los servicios de correo empezaron a bloquear los correos.',
  'seq.why.reject': 'Amazon, que entrega nuestros correos, rechazó un mensaje.',
  'seq.why.tenant': 'Amazon pausó los correos de este espacio de trabajo.',
  'seq.why.admin': 'hay algo que revisar.',
  'seq.waiting.closed': 'En espera: Brindlemark aún no ha activado los envíos en este espacio de trabajo.',
  'seq.waiting.suspended': 'En espera: este espacio de trabajo está suspendido.',
  'seq.waiting.review': 'En espera: Brindlemark está revisando tus envíos.',
  'seq.waiting.sender': 'En espera: rellena el remitente en Ajustes del email, arriba del todo en Campañas.',
  'seq.waiting.not_enabled': 'En espera: el email no está activado en este espacio de trabajo.',
  'seq.waiting.no_sender':
    'En espera: rellena el remitente en Ajustes del email, arriba del todo en Campañas.',
  'seq.waiting.stopped':
    'En espera: Brindlemark ha detenido todos los correos por un momento. No se pierde nada.',
  'seq.waiting.account':
    'En espera: el servicio que entrega nuestros correos nos ha pedido ir más despacio. No se pierde nada.',
  'seq.waiting.ws_daily':
    'En espera: este espacio de trabajo ya ha enviado todos los correos que puede enviar hoy. El resto sale mañana.',
  'seq.waiting.platform_daily':
    'En espera: Brindlemark ya ha enviado todos los correos que puede enviar hoy. El resto sale mañana.',
  'seq.waiting.refused':
    'En espera: el servicio que entrega nuestros correos ha rechazado algunos. Brindlemark lo está revisando.',
  'seq.waiting.tenant': 'En espera: Amazon ha pausado los correos de este espacio de trabajo.',
  'seq.waiting.import_waiting':
    'En espera: algunas personas vienen de una importación que Brindlemark aún no ha aprobado. Recibirán los correos cuando se apruebe.',
  'seq.waiting.new_daily':
    'En espera: hoy han empezado automatizaciones 500 personas de importaciones, el máximo al día. Las demás empiezan los próximos días.',
  'seq.welcome.title': 'Correo de bienvenida',
  'seq.welcome.backToForms': 'Volver a Ajustes del email',
}
