/*
 * Turns failures into Portuguese sentences that say what happened and what the user can do next,
 * covering lost sessions, broken screens, file uploads, permissions and server trouble. Unlike the
 * two type imports beside it, config is needed at run time, because one message includes the
 * support address.
 */
import { config } from '../../config.ts'
import type { error as errorEn } from '../en/error.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * The not-loaded text is a template literal, so config.supportEmail is read once, when this module
 * loads, and a later change to it would not reach the string. Keep the unreachable and unanswered
 * messages distinct: in the second case the server may have carried out the request, so the user
 * is told to check before repeating it. The queued text differs again, as the change is kept on
 * the device until the server replies. The 15 minutes in the too-many-tries text is fixed wording.
 */
export const error: LanguagePackTexts<typeof errorEn> = {
  'error.ours': 'Algo deu errado do nosso lado. Tente de novo daqui a pouco.',
  'error.notDone': 'O que você começou não foi concluído.',
  'error.deadLink':
    'Este link não funciona mais. Ele já foi usado, é antigo demais ou foi trocado por um mais novo.',
  'error.editAgain': 'Você já pode fazer alterações aqui de novo.',
  'error.onlyLook':
    'A partir de agora você só pode ver o que está aqui. Se precisar mudar algo, fale com um dono.',
  'error.refused':
    'Não dá para mudar isto agora. Pode ter mudado nesse meio-tempo, ou sua função não permite.',
  'error.tooLarge': 'Tem conteúdo demais aqui para salvar. Encurte ou tire alguma coisa e salve de novo.',
  'error.workspaceGone': 'Este espaço de trabalho foi apagado, ou você não faz mais parte dele.',
  'error.copyWords': 'Copiar o que você escreveu',
  'error.sessionEnded':
    'Sua sessão foi encerrada, como acontece depois de trocar a senha em outro aparelho. Entre de novo para continuar.',
  'error.show': 'Ir para lá',
  'error.screenBroken': 'Esta tela travou',
  'error.screenBrokenText':
    'A falha é nossa. Tente de novo ou siga com outra coisa do menu: todo o resto continua funcionando.',
  'error.screenMissing': 'Esta tela não carregou',
  'error.screenMissingText':
    'Confira sua internet e tente de novo. Se não resolver, recarregue a página: pode haver uma versão nova do Brindlemark.',
  'error.reload': 'Recarregar a página',
  'error.notLoaded': `Não foi possível carregar isto. Tente de novo daqui a pouco. Se não ajudar, escreva para ${config.supportEmail}.`,
  'error.unreachable': 'Não conseguimos falar com o servidor. Confira sua internet e tente de novo.',
  'error.unanswered':
    'O servidor não respondeu. Se você estava mudando ou enviando algo, pode ter dado certo mesmo assim. Confira antes de tentar de novo.',
  'error.file':
    'Algo deu errado com este arquivo. Tente de novo. Se não resolver, recarregue a página ou escolha outro arquivo.',
  'error.fileSignedOut': 'Sua sessão foi encerrada. Entre e escolha o arquivo de novo.',
  'error.fileRoom': 'Não há espaço para este arquivo agora. Tente mais tarde ou escolha um menor.',
  'error.tooManyTries':
    'Foram tentativas demais. Espere 15 minutos, ou defina uma senha nova com o link que podemos enviar por e-mail.',
  'error.back': 'Você está on-line de novo. Tente outra vez.',
  'error.queued':
    'O servidor ainda não respondeu. Isto fica guardado no seu aparelho e passa a valer assim que ele responder.',
}
