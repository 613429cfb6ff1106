/*
 * Portuguese wording for the list of posts by status, with longer notes for videos that are
 * paused, uploading or waiting. Each of those three states has a short lowercase label under
 * target and a fuller explanation under note.
 */
import type { queue as queueEn } from '../../en/posts/queue.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * A note key without a suffix is not always neutral: uploading and waiting name YouTube, while
 * held names no platform. Falling back to the bare key for another platform could therefore show
 * the wrong name. Both waiting notes tell the user to tap "Tentar de novo", which is the text of
 * queue.retry, so the two must stay the same. They also state a limit of 3 days in plain words.
 */
export const queue: LanguagePackTexts<typeof queueEn> = {
  'queue.automation': 'Automação: {name}',
  'queue.duplicate': 'Duplicar',
  'queue.earlier': 'Anteriores',
  'queue.emptyTab': 'Nada por aqui',
  'queue.emptyText': 'Os posts aparecem aqui com o status em cada canal.',
  'queue.note.held':
    'O envio do vídeo está pausado porque o post não está agendado. Quando você agendar o post de novo, o envio continua de onde parou.',
  'queue.note.heldX':
    'O envio do vídeo para o X está pausado porque o post não está agendado. Quando você agendar o post de novo, o envio continua de onde parou.',
  'queue.note.uploading':
    'O vídeo ainda está sendo enviado para o YouTube. O envio continua sozinho, então deixe o post como está.',
  'queue.note.uploadingTiktok':
    'O vídeo ainda está a caminho do TikTok. O envio continua sozinho, então deixe o post como está.',
  'queue.note.uploadingX':
    'O vídeo ainda está sendo enviado para o X. O envio continua sozinho, então deixe o post como está.',
  'queue.note.waiting':
    'O vídeo espera uma vaga no limite diário de envios do YouTube. Ele sai sozinho depois da meia-noite no horário do Pacífico. Se não tiver saído depois de 3 dias, o post para e pede para você tocar em Tentar de novo.',
  'queue.note.waitingX':
    'O X pediu para o Brindlemark esperar antes de publicar mais desta conta. O post sai sozinho quando o X permitir. Se não tiver saído depois de 3 dias, o post para e pede para você tocar em Tentar de novo.',
  'queue.open': 'Abrir',
  'queue.retry': 'Tentar de novo',
  'queue.subtitle': 'Posts agendados, publicados e com falha.',
  'queue.tab.drafts': 'Rascunhos',
  'queue.tab.failed': 'Com falha',
  'queue.tab.published': 'Publicados',
  'queue.tab.scheduled': 'Agendados',
  'queue.target.held': 'pausado',
  'queue.target.uploading': 'enviando',
  'queue.target.waiting': 'aguardando',
  'queue.title': 'Posts',
  'queue.unscheduled': 'Não agendado',
}
