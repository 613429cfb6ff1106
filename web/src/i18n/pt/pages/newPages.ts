/*
 * Portuguese wording for editing and publishing a page: limits, suspension, edits that clash with
 * someone else's, and server calls that got no answer. The lost.* texts tell the user that their
 * own words still exist and where, which is what makes the choice between keepAsNew and discard
 * understandable.
 */
import type { newPages as newPagesEn } from '../../en/pages/newPages.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * unsure.* and notDone.* cover the same three actions. Only notDone says "Tente de novo", since
 * there the action is known to have failed; after unsure the page may already be published or
 * deleted. The suspended, closed and closedText sentences are word for word those in the pages
 * texts, so reword both together. {n} and {email} have to stay as written.
 */
export const newPages: PackTexts<typeof newPagesEn> = {
  'newPages.suspended':
    'Este espaço de trabalho está suspenso. Até ele ser reativado, os visitantes veem que suas páginas não estão mais disponíveis.',
  'newPages.closed': 'Suas páginas de destino estão desativadas',
  'newPages.closedText':
    'Os visitantes veem que elas não estão mais disponíveis. Nada se perdeu. Escreva para {email} se quiser saber mais.',
  'newPages.look': 'Pré-visualizar',
  'newPages.write': 'Editar',
  'newPages.removed': 'Removido.',
  'newPages.undo': 'Desfazer',
  'newPages.blocksFull': 'Uma página tem espaço para {n} blocos. Remova um antes.',
  'newPages.printed': 'Os QR codes impressos desta página também param de funcionar.',
  'newPages.full': 'Não há mais espaço para isso. Remova outra coisa antes.',
  'newPages.noPosts': 'Os visitantes não veem nada aqui até você publicar um post com foto.',
  'newPages.answer': 'Resposta',
  'newPages.noSender':
    'Ninguém pode se cadastrar aqui ainda, porque seus e-mails não têm um remetente aprovado.',
  'newPages.toSender': 'Abrir Configurações de e-mail',
  'newPages.noQr': 'Não foi possível desenhar o QR code. Tente em SVG.',

  'newPages.lost.gone':
    'Alguém excluiu esta página enquanto você estava com ela aberta. Seu texto ainda está aqui.',
  'newPages.lost.contested':
    'Outra pessoa mudou o mesmo texto depois que você escreveu o seu. O seu está só neste aparelho.',
  'newPages.lost.role':
    'Agora você só pode ver este espaço de trabalho. O que você escreveu fica neste aparelho até você poder editar de novo.',
  'newPages.keepAsNew': 'Manter o meu como uma nova página',
  'newPages.discard': 'Descartar o meu',

  'newPages.unsure.publish':
    'O servidor não respondeu, e ainda não dá para saber se a página foi publicada. Você vê isso aqui assim que der para saber.',
  'newPages.unsure.unpublish':
    'O servidor não respondeu, e ainda não dá para saber se a página saiu do ar. Você vê isso aqui assim que der para saber.',
  'newPages.unsure.delete':
    'O servidor não respondeu, e ainda não dá para saber se a página foi excluída. Você vê isso aqui assim que der para saber.',
  'newPages.notDone.publish': 'O servidor não respondeu. A página não foi publicada. Tente de novo.',
  'newPages.notDone.unpublish': 'O servidor não respondeu. A página continua no ar. Tente de novo.',
  'newPages.notDone.delete': 'O servidor não respondeu. A página não foi excluída. Tente de novo.',
}
