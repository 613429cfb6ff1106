/*
 * Contains the Spanish texts for the page where social accounts are connected, checked, renewed
 * and removed. Hints explain what each platform will grant before the user connects, while the
 * error and status texts explain afterwards why an account stopped working. Most recovery messages
 * point to one action, reconnecting, so they depend on that button's label. Keys starting with
 * channels.alert and channels.profile are kept in the neighbouring alerts and chatMenu objects,
 * which leaves no overlap with the keys here.
 */
import type { channels as channelsEn } from '../../en/channels/channels.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The error texts quote "Volver a conectar", the value of channels.reconnect, so renaming the
 * button means editing them too; noBoards likewise quotes newBoard and refreshBoards. The two
 * YouTube removal texts are not interchangeable: youtubeRevoked also tells the user that stored
 * channel data was erased. Some hints describe platform conditions in fixed words, such as
 * LinkedIn's 60 days or the pending TikTok and Google reviews, and have to be edited by hand when
 * those change. ownProfile uses {name} twice. Gender follows the noun meant: "conectada" goes with
 * cuenta, "Activo" with canal.
 */
export const channels: LanguagePackTexts<typeof channelsEn> = {
  'channels.alreadyConnected': 'ya conectada',
  'channels.chatMenu': 'Menú del chat',
  'channels.connect': 'Conectar',
  'channels.count': 'Conectados: {n}',
  'channels.disconnect': 'Desconectar',
  'channels.disconnectConfirm':
    '¿Desconectar {name}? Las publicaciones programadas para este canal fallarán hasta que vuelvas a conectarlo.',
  'channels.emptyText': 'Conecta Instagram, Facebook, Threads o LinkedIn para empezar a programar.',
  'channels.emptyTextYoutube':
    'Conecta Instagram, Facebook, Threads, LinkedIn o YouTube para empezar a programar.',
  'channels.emptyTitle': 'Aún no hay cuentas conectadas',
  'channels.err.pagePermission':
    'Brindlemark no ha recibido acceso completo a esta página. Pulsa Volver a conectar y, en la ventana de Facebook, acepta todas tus páginas.',
  'channels.err.pinterestAccess':
    'Pinterest ya no acepta nuestro acceso a esta cuenta. Pulsa Volver a conectar e inicia sesión de nuevo.',
  'channels.err.revoked':
    'El acceso se ha retirado en Facebook, por ejemplo al cambiar la contraseña. Pulsa Volver a conectar.',
  'channels.err.tiktokAccess':
    'TikTok ya no acepta nuestro acceso a esta cuenta. Pulsa Volver a conectar e inicia sesión de nuevo.',
  'channels.err.tiktokPermission':
    'TikTok no ha dado permiso a Brindlemark para publicar en esta cuenta. Pulsa Volver a conectar y acepta todos los permisos.',
  'channels.err.tokenExpired':
    'Facebook ya no acepta nuestro acceso a esta cuenta. Pulsa Volver a conectar e inicia sesión de nuevo.',
  'channels.err.xAccess':
    'X ya no acepta nuestro acceso a esta cuenta. Pulsa Volver a conectar e inicia sesión de nuevo.',
  'channels.err.youtubeAccessRemoved':
    'El acceso se ha retirado en tu cuenta de Google. Pulsa Volver a conectar para publicar de nuevo en este canal.',
  'channels.err.youtubeRevoked':
    'El acceso se ha retirado en tu cuenta de Google, así que Brindlemark ha borrado lo que guardaba de este canal. Pulsa Volver a conectar para publicar de nuevo en él.',
  'channels.expiringSoon':
    'Pulsa Volver a conectar a más tardar en esta fecha. Si no, las publicaciones en esta cuenta se paran hasta que lo hagas.',
  'channels.iglogin': 'Solo Instagram',
  'channels.igloginHint':
    'Para una cuenta de Instagram sin página de Facebook. Inicias sesión en Instagram y Brindlemark recibe solo esa cuenta.',
  'channels.inboxOff':
    'Los mensajes y comentarios de esta cuenta no llegan a Brindlemark, así que ni la bandeja de entrada ni las automatizaciones se enteran. Pulsa Volver a conectar para arreglarlo.',
  'channels.linkedin': 'Perfil de LinkedIn',
  'channels.linkedinHint':
    'Las publicaciones salen en tu propio perfil de LinkedIn. LinkedIn te pide iniciar sesión de nuevo cada 60 días; la fecha aparece debajo de la cuenta. Las páginas de empresa llegarán más adelante.',
  'channels.meta': 'Instagram + Facebook',
  'channels.metaAllPagesHint':
    'En la ventana de Facebook, elige "todas las páginas actuales y futuras" (o marca todas las páginas y cuentas de Instagram que gestionas). Facebook sustituye cada vez tu elección anterior, así que si eliges una sola página se desconectan las de tus otros espacios de trabajo. En el siguiente paso eliges qué cuentas son de este espacio de trabajo.',
  'channels.notConnected': 'Sin conectar',
  'channels.ownProfile':
    'Este es el perfil personal de {name}, así que solo {name} puede renovarlo. Si otra persona pulsa Volver a conectar e inicia sesión, se añade su propio perfil como canal nuevo y este caduca igualmente.',
  'channels.phase': 'Llega en la fase {n}',
  'channels.pickConfirm': 'Añadir seleccionadas ({n})',
  'channels.pickText': 'Solo se añaden a {ws} las cuentas que marques. Desmarca las que sean de otra marca.',
  'channels.pinterest.boardName': 'Nombre del tablero',
  'channels.pinterest.boardNamePlaceholder': 'Recetas de verano',
  'channels.pinterest.createBoard': 'Crear tablero',
  'channels.pinterest.defaultBoard': 'Tablero por defecto',
  'channels.pinterest.needsReconnect':
    'Vuelve a conectar Pinterest para que Brindlemark pueda crear tableros.',
  'channels.pinterest.newBoard': 'Nuevo tablero',
  'channels.pinterest.newBoardHint':
    'Brindlemark crea un tablero público en tu cuenta de Pinterest. Cualquiera puede verlo.',
  'channels.pinterest.noBoards':
    'Esta cuenta aún no tiene tableros, así que no se pueden publicar pines. Pulsa Nuevo tablero, o crea uno en Pinterest y pulsa Actualizar tableros.',
  'channels.pinterest.pickBoard': 'Elige un tablero',
  'channels.pinterest.refreshBoards': 'Actualizar tableros',
  'channels.pinterestHint':
    'Los pines van a un tablero de la cuenta de Pinterest con la que inicies sesión. Elige el tablero en cada publicación o déjalo así, y el pin irá al tablero por defecto que pongas aquí.',
  'channels.publishOff':
    'Brindlemark no puede publicar aquí, porque al conectar la cuenta no se marcó la casilla para publicar. Pulsa Volver a conectar y deja marcadas todas las casillas.',
  'channels.reconnect': 'Volver a conectar',
  'channels.reconnectBy': 'Reconectar a más tardar el {date}',
  'channels.status.active': 'Activo',
  'channels.status.error': 'Error',
  'channels.status.expired': 'Hay que volver a conectar',
  'channels.status.revoked': 'Acceso retirado',
  'channels.subtitle': 'Conecta las cuentas en las que quieres publicar con Brindlemark.',
  'channels.testing': 'En pruebas',
  'channels.testingHint':
    'Abierto solo para quienes lo prueban. Los demás espacios de trabajo ven que llegará pronto.',
  'channels.tiktokHint':
    'Los vídeos van a la cuenta de TikTok con la que inicies sesión. En cada publicación eliges quién puede verlos. TikTok aún no ha terminado de revisar Brindlemark. Hasta entonces, la cuenta tiene que ser privada y cada vídeo sale como Solo yo.',
  'channels.title': 'Canales',
  'channels.tokenRanOut':
    'La conexión ha caducado. Pulsa Volver a conectar para publicar aquí de nuevo, y después Reintentar en las publicaciones que no salieron.',
  'channels.youtubeHint':
    'Los vídeos van al canal de YouTube que elijas al iniciar sesión con Google. Cada publicación necesita un vídeo, y su primera línea es el título. Google aún no ha terminado de revisar Brindlemark: por eso muestra un aviso al conectar y todos los vídeos quedan en privado hasta que acabe.',
}
