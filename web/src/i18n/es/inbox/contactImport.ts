/*
 * Supplies the Spanish texts for importing contacts, from choosing a CSV file or connecting
 * another tool with an API key, through column matching, consent questions and checks, to progress
 * and the final report. Most entries are constant strings whose brace placeholders are filled by
 * the code that looks them up. Two shared groups of texts, the tool column texts and the tool
 * names, are spread into the same flat object. The support address is read from config once, when
 * the module loads, so a later change to config does not reach these strings.
 */
import { TOOL_COLUMN_TEXTS } from '../../../../../shared/inbox/contactImport/toolColumnTexts.ts'
import { config } from '../../../config.ts'
import type { contactImport as contactImportEn } from '../../en/inbox/contactImport.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'
import { toolNames } from '../../properNames.ts'

/**
 * Key endings select a variant. A plain key is the plural or file wording, ".one" the singular,
 * ".api" the wording for contacts fetched from a tool, and ".api.one" both: one person without a
 * date from Brevo uses import.found.noTime.api.one, "1 persona no tiene fecha de alta en Brevo".
 * In backtick strings ${config.supportEmail} is resolved here, while {name} without a dollar sign
 * stays for the caller. A spread replaces equal keys above it and loses to those below, so
 * position matters if keys overlap. Limits such as 25 MB, 100 columns, 3 tags and 40 characters
 * are fixed wording and must be edited by hand if the enforced limits change.
 */
export const contactImport: LanguagePackTexts<typeof contactImportEn> = {
  'import.api.all': 'Todos los contactos de {name}',
  'import.api.allCount': 'Todos los contactos de {name} ({n} personas)',
  'import.api.allCount.one': 'Todos los contactos de {name} ({n} persona)',
  'import.api.allTooBig':
    'Todos los contactos de {name} ({n} personas, más de las que se pueden importar de una vez)',
  'import.api.allUnknown':
    '{name} no dice cuántas personas son. Una cuenta grande puede tener más de las {n} que se importan de una vez. En ese caso, la importación se detiene al llegar a esa cifra y te avisa, y puedes elegir una sola lista.',
  'import.api.brevo.ip':
    '¿Dice Brevo que la conexión viene de una dirección IP nueva? En Brevo, abre Security y luego Authorized IPs, desactiva el bloqueo para claves API mientras importas e inténtalo de nuevo.',
  'import.api.brevo.note':
    'Brevo no tiene claves de solo lectura. Brindlemark usa la tuya solo para leer tus contactos y la olvida en cuanto los tiene. Elimina la clave en Brevo cuando termines.',
  'import.api.brevo.step1': 'En Brevo, abre Settings. Después abre SMTP & API y API keys.',
  'import.api.brevo.step2':
    'Pulsa Generate a new API key. Llámala Brindlemark y haz que caduque a los 7 días.',
  'import.api.brevo.step3': 'Copia la clave y pégala abajo. Empieza por xkeysib-.',
  'import.api.cap':
    'Se importan como máximo {n} personas de una vez. Si hay más, la importación se detiene y te avisa.',
  'import.api.everyone': 'Todos los contactos',
  'import.api.everyoneIn': 'Todos los contactos de {name}',
  'import.api.fetching': 'Trayendo tus contactos de {name}: {n} hasta ahora.',
  'import.api.fetchingHint':
    'Una lista grande tarda un minuto o dos. Puedes salir de esta página. Aún no se guarda nada en tus contactos.',
  'import.api.fixed':
    'Quién dijo que sí, quién se dio de baja y cuándo se apuntó cada persona viene directamente de {name}. Esas columnas se quedan como están.',
  'import.api.intro':
    'Brindlemark puede leer tus contactos directamente de {name}. Para eso necesitas una clave de {name}. Así se crea:',
  'import.api.key': 'Tu clave API de {name}',
  'import.api.klaviyo.note':
    'Brindlemark usa la clave solo para leer tus contactos y la olvida en cuanto los tiene. Puedes eliminarla en Klaviyo cuando termines.',
  'import.api.klaviyo.step1': 'En Klaviyo, abre Settings. Después abre API keys.',
  'import.api.klaviyo.step2':
    'Pulsa Create Private API Key y elige Read-only key. También puedes elegir Custom key y darle Read access a Lists y Profiles.',
  'import.api.klaviyo.step3': 'Copia la clave y pégala abajo. Empieza por pk_.',
  'import.api.leftNote':
    'Si eliges todos los contactos, quien se dio de baja de alguna de tus listas entra como baja. Para conservar a quienes dejaron una lista pero siguen en otra, importa las listas de una en una.',
  'import.api.listCount': '{name} ({n} personas)',
  'import.api.listCount.one': '{name} ({n} persona)',
  'import.api.loading': 'Cargando tus contactos…',
  'import.api.locked': 'Lo indica {name}',
  'import.api.name': '{list} de {name}',
  'import.api.none': 'No hemos encontrado listas. Aun así, puedes traer todos los contactos.',
  'import.api.pick': '¿A quién quieres traer?',
  'import.api.show': 'Ver mis listas',
  'import.api.start': 'Traer estos contactos',
  'import.api.tooBig': '{name} ({n} personas, más de las que se pueden importar de una vez)',
  'import.attest':
    'Las personas que reciben mis correos los han pedido, por ejemplo en mi web, en mi local o al comprar algo. Esta lista no se ha comprado ni alquilado, no es prestada ni se ha copiado de otro sitio. Si alguien lo pide, puedo mostrar cuándo y cómo dijo que sí cada persona. Si esto no es verdad, Brindlemark puede pausar o detener mis correos.',
  'import.back': 'Volver a los contactos',
  'import.cancel': 'Cancelar esta importación',
  ...TOOL_COLUMN_TEXTS.es,
  'import.file.choose': 'Elegir archivo CSV',
  'import.file.empty':
    'No hemos encontrado filas en este archivo. Comprueba que es un archivo CSV con los nombres de las columnas en la primera fila.',
  'import.file.how': 'Cómo exportar desde Mailchimp, Brevo, Klaviyo y otros',
  'import.file.limits':
    'Hasta 25 MB y {n} filas. Con comas o con punto y coma, de cualquier hoja de cálculo.',
  'import.file.name': 'Archivo: {name}',
  'import.file.notCsv':
    'Esto no es un archivo CSV. Si es una hoja de cálculo, guárdala antes como CSV. Después elige el archivo nuevo.',
  'import.file.notSent': 'No se ha podido subir el archivo.',
  'import.file.platform': 'Parece una exportación de {name}.',
  'import.file.reading': 'Leyendo el archivo…',
  'import.file.text':
    'Exporta los contactos de tu herramienta anterior en un archivo CSV. Después elige el archivo aquí.',
  'import.file.tooBig':
    'El archivo pasa de 25 MB. Divídelo en archivos más pequeños e impórtalos de uno en uno.',
  'import.file.tooMany': 'El archivo tiene más de {n} filas. Divídelo en archivos más pequeños.',
  'import.file.tooWide':
    'El archivo tiene más de 100 columnas. Quita las que no necesites e inténtalo de nuevo.',
  'import.file.unclosed':
    'En el archivo hay unas comillas que no se cierran, así que no podemos leer las filas. Guárdalo otra vez como CSV desde tu hoja de cálculo.',
  'import.file.unreadable':
    'Tu dispositivo no ha podido leer el archivo. Si está en la nube, descárgalo antes. Después elígelo otra vez.',
  'import.file.uploading': 'Subiendo: {n}%',
  'import.file.waiting': 'No hay conexión a internet. La subida sigue sola en cuanto vuelva.',
  'import.found.cleaned': '{n} direcciones devuelven los correos o están bloqueadas. No les enviaremos nada.',
  'import.found.cleaned.one': '{n} dirección devuelve los correos o está bloqueada. No le enviaremos nada.',
  'import.found.duplicate': '{n} direcciones están dos veces. Omitimos las filas que sobran.',
  'import.found.duplicate.one': '{n} dirección está dos veces. Omitimos la fila que sobra.',
  'import.found.existing':
    '{n} personas ya están en tus contactos. Lo que has apuntado sobre ellas se conserva.',
  'import.found.existing.one':
    '{n} persona ya está en tus contactos. Lo que has apuntado sobre ella se conserva.',
  'import.found.invalid': '{n} filas no tienen una dirección de correo válida. Las omitimos.',
  'import.found.invalid.one': '{n} fila no tiene una dirección de correo válida. La omitimos.',
  'import.found.next': 'Siguiente',
  'import.found.noTime': '{n} personas no tienen fecha de alta en el archivo. Decides sobre ellas más abajo.',
  'import.found.noTime.api': '{n} personas no tienen fecha de alta en {name}. Decides sobre ellas más abajo.',
  'import.found.noTime.api.one':
    '{n} persona no tiene fecha de alta en {name}. Decides sobre ella más abajo.',
  'import.found.noTime.one':
    '{n} persona no tiene fecha de alta en el archivo. Decides sobre ella más abajo.',
  'import.found.notAccepted':
    '{n} direcciones no pueden recibir correos de Brindlemark. Entran como contactos, pero sin correos.',
  'import.found.notAccepted.one':
    '{n} dirección no puede recibir correos de Brindlemark. Entra como contacto, pero sin correos.',
  'import.found.old': 'Personas que se apuntaron hace más de 2 años: {n}.',
  'import.found.pending':
    '{n} personas no han dado un sí claro. Entran como contactos, pero no reciben correos.',
  'import.found.pending.one':
    '{n} persona no ha dado un sí claro. Entra como contacto, pero no recibe correos.',
  'import.found.ready': '{n} personas pueden recibir tus correos.',
  'import.found.ready.one': '{n} persona puede recibir tus correos.',
  'import.found.title': 'Esto es lo que hemos encontrado: {n} personas',
  'import.found.title.one': 'Esto es lo que hemos encontrado: {n} persona',
  'import.found.unsubscribed':
    '{n} personas han dicho que no a tus correos, en el archivo o en Brindlemark. Nunca recibirán ninguno.',
  'import.found.unsubscribed.api':
    '{n} personas han dicho que no a tus correos, en {name} o en Brindlemark. Nunca recibirán ninguno.',
  'import.found.unsubscribed.api.one':
    '{n} persona ha dicho que no a tus correos, en {name} o en Brindlemark. Nunca recibirá ninguno.',
  'import.found.unsubscribed.one':
    '{n} persona ha dicho que no a tus correos, en el archivo o en Brindlemark. Nunca recibirá ninguno.',
  'import.givenUp.cancelled':
    'Mientras tanto se ha cancelado esta importación. No se ha guardado nada en tus contactos.',
  'import.givenUp.expired': 'Esta importación ha caducado. No se ha guardado nada en tus contactos.',
  'import.how.bought': 'Compré o alquilé la lista, o me la dio alguien',
  'import.how.collected': 'Copié las direcciones de webs o redes sociales',
  'import.how.customers': 'Son clientes, pero nunca dijeron que sí a recibir correos',
  'import.how.in_person': 'Se apuntaron en persona, en papel o en un evento',
  'import.how.not_sure': 'No lo tengo claro',
  'import.how.other': 'De otra forma',
  'import.how.otherText': 'Cuéntanos cómo, en pocas palabras',
  'import.how.previous_tool': 'Se apuntaron con mi herramienta de correo anterior',
  'import.how.shop_checkbox': 'Marcaron una casilla para recibir correos cuando reservaron o compraron',
  'import.how.title': '¿Cómo aceptaron estas personas recibir tus correos?',
  'import.how.website_form': 'Se apuntaron en mi web',
  'import.last.3_to_12m': 'Hace entre 3 y 12 meses',
  'import.last.never': 'Nunca',
  'import.last.old':
    '{n} personas se apuntaron hace más de 2 años. Como esta lista no ha recibido ningún correo en el último año, entran como contactos, pero no reciben correos.',
  'import.last.old.one':
    '{n} persona se apuntó hace más de 2 años. Como esta lista no ha recibido ningún correo en el último año, entra como contacto, pero no recibe correos.',
  'import.last.over_12m': 'Hace más de un año',
  'import.last.title': '¿Cuándo enviaste el último correo a esta lista?',
  'import.last.under_3m': 'En los últimos 3 meses',
  'import.list.open': 'Abrir',
  'import.list.rows': '{n} filas',
  'import.list.rows.one': '{n} fila',
  'import.list.title': 'Tus importaciones',
  'import.map.becomes': 'Va a',
  'import.map.check': 'Comparar con mis contactos',
  'import.map.checkHint': 'Solo miramos. Aún no se guarda nada en tus contactos.',
  'import.map.column': 'Columna de tu archivo',
  'import.map.columnApi': 'De {name}',
  'import.map.empty': '(vacío)',
  'import.map.example': 'Ejemplo',
  'import.map.failed':
    'Ahora mismo no se pueden mostrar las primeras filas. Aun así, puedes compararlas con tus contactos.',
  'import.map.local':
    '{rows} filas. Con una dirección de correo válida: {valid}, sin ella: {invalid}, repetidas: {duplicate}.',
  'import.map.local.one':
    '{rows} fila. Con una dirección de correo válida: {valid}, sin ella: {invalid}, repetidas: {duplicate}.',
  'import.map.noHeader': 'Las columnas de este archivo no tienen nombre. Comprueba abajo adónde va cada una.',
  'import.map.noStatus':
    'No hay ninguna columna de estado, así que todas las personas del archivo cuentan como suscritas. Si hay gente que se dio de baja, elige la columna que lo dice o indica arriba quién está en el archivo.',
  'import.map.preview': 'Las primeras filas',
  'import.map.problem.no_email': 'Elige la columna con las direcciones de correo.',
  'import.map.problem.sensitive':
    'Una columna que parece tener contraseñas o números de identidad no se puede importar. Elige para ella Omitir columna.',
  'import.map.problem.target': 'Elige un sitio para esta columna. El que tenía ya no existe.',
  'import.map.problem.twice': 'Dos columnas van al mismo sitio. Cambia una de ellas.',
  'import.map.problem.two_email': 'La dirección de correo solo puede estar en una columna.',
  'import.map.rowEmail': 'Correo',
  'import.map.rowName': 'Nombre',
  'import.map.rowStatus': 'Qué pasa',
  'import.map.rowTags': 'Etiquetas',
  'import.map.text':
    'Hemos emparejado lo que hemos podido. Revisa cada columna y cámbiala si nos hemos equivocado.',
  'import.map.titleAbove':
    'La primera fila parece un título, no los nombres de las columnas. En tu hoja de cálculo, elimina las filas que están encima de los nombres y guarda. Después elige otra vez el archivo.',
  'import.map.whole': '¿Quién está en este archivo?',
  'import.missing.attested': 'Marca la casilla para confirmar que estas personas han pedido tus correos.',
  'import.missing.howText': 'Cuéntanos en pocas palabras cómo se apuntaron.',
  'import.missing.lastEmailed': 'Elige cuándo enviaste el último correo a esta lista.',
  'import.missing.records': 'Escribe en pocas palabras cómo se apuntó cada una de las personas de arriba.',
  'import.missing.spot': 'Elige qué pasa con las personas que no tienen fecha de alta.',
  'import.missing.tagLength': 'Acorta la etiqueta. Puede tener 40 caracteres como máximo.',
  'import.missing.tags': 'Usa 3 etiquetas como máximo.',
  'import.next.text':
    'Ahora no se envía nada. Antes de que tu primer correo llegue a estas personas, alguien de Brindlemark revisa la importación, normalmente en 1 día laborable. Tu primer correo a más de 50 personas va primero a un grupo pequeño.',
  'import.next.title': 'Qué pasa después',
  'import.noEdit': 'Solo los propietarios y los editores pueden importar contactos.',
  'import.noEmail': `Para importar una lista hace falta el email, que aún no está activado en este espacio de trabajo. Escribe a ${config.supportEmail} para empezar.`,
  'import.ownerAnswers': 'Estas son las preguntas que va a responder. Lo que rellenes aquí no le llega.',
  'import.ownerOnly':
    'Solo el propietario puede terminar la importación. Pídele que abra Contactos → Importar contactos. Lo que has comprobado se guarda un día.',
  ...toolNames,
  'import.progress': 'Importando: {done} de {total} filas',
  'import.progress.one': 'Importando: {done} de {total} fila',
  'import.progressHint': 'Puedes salir de esta página. La importación continúa.',
  'import.reason.bounced_here': 'Ya devolvió correos antes. Entra sin recibir correos',
  'import.reason.bounced_in_file': 'La dirección devuelve los correos. Bloqueada para los tuyos',
  'import.reason.complained_in_file': 'Marcó tu correo como spam. Se guarda para que nunca reciba un correo',
  'import.reason.dm_collected':
    'Dio la dirección en un DM, así que solo esa persona puede confirmarla. Entra sin recibir correos',
  'import.reason.duplicate': 'La misma dirección está más arriba en el archivo',
  'import.reason.duplicate.api': 'La misma dirección está más arriba en la lista',
  'import.reason.failed': 'No se ha podido guardar. Importa otra vez el archivo para terminar',
  'import.reason.failed.api': 'No se ha podido guardar. Importa otra vez la lista de {name} para terminar',
  'import.reason.invalid': 'La dirección de correo no es válida',
  'import.reason.no_email': 'No hay dirección de correo en la fila',
  'import.reason.no_signup_date': 'Sin fecha de alta. Entra sin recibir correos',
  'import.reason.not_accepted':
    'Brindlemark no puede enviar correos a esta dirección. Entra sin recibir correos',
  'import.reason.pending_here': 'Aún no ha confirmado tu correo anterior. Sigue en espera',
  'import.reason.pending_in_file': 'Nunca confirmó, según el archivo. Entra sin recibir correos',
  'import.reason.pending_in_file.api': 'Nunca confirmó en {name}. Entra sin recibir correos',
  'import.reason.too_old': 'Se apuntó hace más de 2 años. Entra sin recibir correos',
  'import.reason.unknown_status': 'No hemos podido leer su estado en el archivo. Entra sin recibir correos',
  'import.reason.unknown_status.api': 'No hemos podido leer su estado en {name}. Entra sin recibir correos',
  'import.reason.unsubscribed_here': 'Ya se dio de baja de tus correos. Sigue de baja',
  'import.reason.unsubscribed_in_file': 'De baja en el archivo. Se guarda para que nunca reciba un correo',
  'import.reason.unsubscribed_in_file.api': 'De baja en {name}. Se guarda para que nunca reciba un correo',
  'import.report.reason': 'Motivo',
  'import.report.row': 'Fila',
  'import.result.another': 'Importar otro archivo',
  'import.result.another.api': 'Importar otra lista',
  'import.result.apiGone':
    'Después de importar eliminamos nuestra copia de tus contactos, así que no podemos volver a mostrar estas filas. Encontrarás a estas personas en {name}.',
  'import.result.chooseAgain':
    'Para descargar estas filas, elige otra vez el mismo archivo. No guardamos tu archivo.',
  'import.result.consents': '{n} personas pueden recibir tus correos.',
  'import.result.consents.one': '{n} persona puede recibir tus correos.',
  'import.result.created': '{n} contactos nuevos.',
  'import.result.created.one': '{n} contacto nuevo.',
  'import.result.download': 'Descargar estas filas',
  'import.result.dropped': '{n} filas omitidas.',
  'import.result.dropped.one': '{n} fila omitida.',
  'import.result.failed': 'La importación se ha detenido antes de guardar nada.',
  'import.result.failedWhy.api_error': 'La otra herramienta ha respondido con un error. Inténtalo más tarde.',
  'import.result.failedWhy.brindlemail_off': 'El email se ha desactivado en este espacio de trabajo.',
  'import.result.failedWhy.empty': 'No hemos encontrado a nadie que traer.',
  'import.result.failedWhy.fields_changed':
    'Tus campos han cambiado después de la comprobación. Importa otra vez el archivo.',
  'import.result.failedWhy.fields_changed.api':
    'Tus campos han cambiado después de la comprobación. Importa otra vez la lista de {name}.',
  'import.result.failedWhy.file_changed':
    'El archivo ha cambiado después de la comprobación. Impórtalo otra vez.',
  'import.result.failedWhy.file_changed.api':
    'Tus contactos han cambiado después de la comprobación. Importa otra vez la lista de {name}.',
  'import.result.failedWhy.file_missing': 'El archivo ya no estaba. Impórtalo otra vez.',
  'import.result.failedWhy.file_missing.api':
    'Nuestra copia de tus contactos ya no estaba. Importa otra vez la lista de {name}.',
  'import.result.failedWhy.ip_blocked':
    'Brevo ha bloqueado la conexión porque venía de una dirección IP nueva. Desactiva en Brevo el bloqueo para claves API mientras importas y empieza de nuevo.',
  'import.result.failedWhy.key_gone':
    'Solo guardamos la clave una hora. Empieza de nuevo y pega otra vez la clave.',
  'import.result.failedWhy.key_refused':
    'La clave ha dejado de funcionar. Crea una clave nueva y empieza de nuevo.',
  'import.result.failedWhy.key_scope':
    'La clave no puede leer tus listas y contactos. Crea una que pueda leerlos y empieza de nuevo.',
  'import.result.failedWhy.list_gone': 'La lista ya no estaba. Empieza de nuevo y elige una lista.',
  'import.result.failedWhy.stuck': `No ha llegado hasta el final. Importa otra vez el archivo o escribe a ${config.supportEmail}.`,
  'import.result.failedWhy.stuck.api': `No ha llegado hasta el final. Importa otra vez la lista de {name} o escribe a ${config.supportEmail}.`,
  'import.result.failedWhy.suspended': 'El espacio de trabajo está suspendido.',
  'import.result.failedWhy.too_big':
    'La lista es demasiado grande para traerla de una vez. Elige una más pequeña.',
  'import.result.failedWhy.too_many':
    'Hay más personas de las que se pueden importar de una vez. Elige una lista más pequeña.',
  'import.result.left': '{n} personas han entrado como contactos, pero no reciben correos.',
  'import.result.left.one': '{n} persona ha entrado como contacto, pero no recibe correos.',
  'import.result.merged': '{n} contactos que ya tenías se han actualizado.',
  'import.result.merged.one': '{n} contacto que ya tenías se ha actualizado.',
  'import.result.none': 'Han entrado todas las filas.',
  'import.result.partial':
    'Hecho, pero {n} filas no se han podido guardar. Importa otra vez el mismo archivo para terminarlas.',
  'import.result.partial.api':
    'Hecho, pero {n} filas no se han podido guardar. Importa otra vez la misma lista de {name} para terminarlas.',
  'import.result.partial.api.one':
    'Hecho, pero {n} fila no se ha podido guardar. Importa otra vez la misma lista de {name} para terminarla.',
  'import.result.partial.one':
    'Hecho, pero {n} fila no se ha podido guardar. Importa otra vez el mismo archivo para terminarla.',
  'import.result.review.approved':
    'Brindlemark ha revisado la importación. Tu próximo correo puede llegar a estas personas.',
  'import.result.review.rejected': `Brindlemark no ha aprobado esta importación, así que estas personas no reciben tus correos. Escribe a ${config.supportEmail} para saber por qué.`,
  'import.result.review.waiting':
    'Brindlemark revisa la importación antes de que tu primer correo llegue a estas personas, normalmente en 1 día laborable.',
  'import.result.savedBlocked':
    '{n} direcciones están bloqueadas. Lo recordamos, para que nunca reciban un correo.',
  'import.result.savedBlocked.one':
    '{n} dirección está bloqueada. Lo recordamos, para que nunca reciba un correo.',
  'import.result.savedUnsubscribed':
    '{n} personas se dieron de baja. Lo recordamos, para que nunca reciban un correo.',
  'import.result.savedUnsubscribed.one':
    '{n} persona se dio de baja. Lo recordamos, para que nunca reciba un correo.',
  'import.result.seeContacts': 'Ver tus contactos',
  'import.result.title': '¡Hecho!',
  'import.result.why': 'Por qué se omitieron filas o entraron sin recibir correos',
  'import.result.wrongFile': 'Ese no es el archivo que has importado. Elige el mismo archivo.',
  'import.row.bounced': 'Devuelto o bloqueado',
  'import.row.no_date': 'Sin fecha de alta',
  'import.row.pending': 'Entra sin recibir correos',
  'import.row.skip': 'Omitida',
  'import.row.subscribed': 'Puede recibir tus correos',
  'import.row.unsubscribed': 'Baja',
  'import.rowsGone':
    'Tu dispositivo ya no tiene las filas en la memoria. Recarga la página y empieza de nuevo la importación.',
  'import.run': 'Importar {n} personas',
  'import.run.one': 'Importar {n} persona',
  'import.source.brevo': 'Brevo',
  'import.source.csv': 'Archivo CSV',
  'import.source.klaviyo': 'Klaviyo',
  'import.source.pick': 'Dónde están ahora tus contactos',
  'import.spot.leave': 'Dejarlas fuera de mis correos. Entran solo como contactos.',
  'import.spot.placeholder':
    'Pega algo que muestre que se apuntó: un formulario rellenado, una línea de tu herramienta anterior, o dónde y cuándo te dio su dirección.',
  'import.spot.review':
    'Alguien de Brindlemark lee esto antes de que estas personas puedan recibir tus correos.',
  'import.spot.row': 'Fila {row}: {email}',
  'import.spot.show': 'Mostrar cómo se apuntaron estas 5 personas',
  'import.spot.showFew': 'Mostrar cómo se apuntaron estas {n} personas',
  'import.spot.showFew.one': 'Mostrar cómo se apuntó esta persona',
  'import.spot.text':
    'La fecha de alta muestra cuándo dijo que sí alguien. Si falta, tenemos que ver cómo se apuntaron algunas de estas personas antes de que puedan recibir tus correos.',
  'import.spot.title': '{n} personas no tienen fecha de alta en el archivo',
  'import.spot.title.api': '{n} personas no tienen fecha de alta en {name}',
  'import.spot.title.api.one': '{n} persona no tiene fecha de alta en {name}',
  'import.spot.title.one': '{n} persona no tiene fecha de alta en el archivo',
  'import.startOver': 'Empezar de nuevo con otro archivo',
  'import.status.cancelled': 'Cancelada',
  'import.status.done': 'Terminada',
  'import.status.draft': 'Comprobada, esperando al propietario',
  'import.status.draftOwn': 'Comprobada, esperando tu visto bueno',
  'import.status.expired': 'Caducada',
  'import.status.failed': 'Detenida',
  'import.status.fetched': 'Columnas por emparejar',
  'import.status.fetching': 'Trayendo contactos',
  'import.status.partial': 'Terminada, con filas fallidas',
  'import.status.queued': 'Empezando',
  'import.status.upload': 'Sin terminar',
  'import.status.writing': 'Importando',
  'import.step.consent': 'Cuéntanos cómo se apuntaron',
  'import.step.map': 'Empareja las columnas',
  'import.step.run': 'Importación',
  'import.step.source': '¿Dónde están ahora tus contactos?',
  'import.stop.bought':
    'Brindlemark no puede enviar correos a una lista comprada, alquilada o que alguien haya compartido contigo. En lugar de eso, invita a estas personas a apuntarse en un formulario de suscripción.',
  'import.stop.collected':
    'Las direcciones copiadas de webs, redes sociales o directorios no se pueden importar. En lugar de eso, invita a estas personas a apuntarse en un formulario de suscripción.',
  'import.stop.customers':
    'Los clientes que nunca dijeron que sí a tus correos no se pueden importar para enviarles correos. Pídeles que se apunten en un formulario de suscripción, o pídeles su correo con una automatización de DM.',
  'import.stop.forms': 'Crear un formulario',
  'import.stop.not_sure':
    'Importa una lista solo cuando sepas cómo aceptaron recibir tus correos las personas que están en ella. Un formulario de suscripción recoge ese sí por ti.',
  'import.subtitle':
    'Trae tu lista de email de otra herramienta, como Mailchimp, Brevo, Klaviyo, Kit o Shopify.',
  'import.tags.default': 'Importado {date}',
  'import.tags.hint': 'Separa las etiquetas con comas. Como máximo 3.',
  'import.tags.title': 'Etiquetar a todas las personas de este archivo',
  'import.tags.title.api': 'Etiquetar a todas las personas que traes de {name}',
  'import.target.birthday': 'Cumpleaños',
  'import.target.blocklist': 'No enviar (baja, devuelto o bloqueado)',
  'import.target.email': 'Correo',
  'import.target.field': 'Campo: {name}',
  'import.target.first_name': 'Nombre',
  'import.target.groupConsent': 'Permiso para correos',
  'import.target.groupContact': 'Contacto',
  'import.target.groupFields': 'Tus campos',
  'import.target.ignore': 'Omitir columna',
  'import.target.last_name': 'Apellidos',
  'import.target.name': 'Nombre completo',
  'import.target.new': 'Campo nuevo: {name}',
  'import.target.optin_at': 'Fecha en que dijo que sí a los correos',
  'import.target.optin_ip': 'Dirección IP al decir que sí',
  'import.target.phone': 'Teléfono',
  'import.target.signup_at': 'Fecha de alta',
  'import.target.signup_ip': 'Dirección IP al apuntarse',
  'import.target.status': 'Estado de la suscripción',
  'import.target.tags': 'Etiquetas',
  'import.title': 'Importar contactos',
  'import.waiting':
    'Sin terminar: {name}. Si empiezas otra importación, tendrás que empezar esta desde el principio.',
  'import.whole.bounced': 'Todas las direcciones devuelven correos o están bloqueadas',
  'import.whole.columns': 'Usar el estado que indica el archivo',
  'import.whole.hint':
    'Mailchimp y Squarespace exportan un archivo por cada grupo. Elige el grupo de este archivo, para que quienes se dieron de baja nunca reciban un correo.',
  'import.whole.pending': 'Nadie de este archivo ha confirmado',
  'import.whole.unsubscribed': 'Todas las personas de este archivo se dieron de baja',
}
