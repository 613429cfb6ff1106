/*
 * Provides the Portuguese text for a channel's chat settings: greeting, start button, conversation
 * starters, menu, default reply and links that open a chat. It also words the state of saving to
 * Meta, from not yet saved through saved at a given time to a failed read of what is live. Where
 * Meta's approval is missing, one text explains the wait and another tells the user to reconnect
 * after approval, because the account then still has to receive the new permission.
 */
import type { chatMenu as chatMenuEn } from '../../en/channels/chatMenu.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Hints refer to other labels by name: the greeting hint mentions the "Começar" button, and the
 * live-state line repeats "Iniciadores de conversa", so those words have to change together. With
 * 2 starters and 3 items that line reads "No chat agora: 2 em Iniciadores de conversa, 3 no menu."
 * The 160 characters and the "Até quatro" are written into the text, while the general limit takes
 * its number from {n}.
 */
export const chatMenu: LanguagePackTexts<typeof chatMenuEn> = {
  'channels.profile.addItem': 'Adicionar opção',
  'channels.profile.addStarter': 'Adicionar pergunta',
  'channels.profile.baseLink': 'Link para este chat',
  'channels.profile.createDefault': 'Criar uma resposta padrão',
  'channels.profile.createFlow': 'Criar uma automação',
  'channels.profile.defaultReply': 'Resposta padrão',
  'channels.profile.defaultReplyHint':
    'Enviada uma vez por pessoa e por dia, quando nenhuma outra automação responde. Você pode limitá-la a certos horários, como a noite.',
  'channels.profile.flow': 'Automação que responde',
  'channels.profile.getStarted': 'Botão Começar',
  'channels.profile.getStartedHint':
    'Quem escreve pela primeira vez no Messenger toca nele antes. Sem o botão, nenhuma automação começa para essas pessoas, e os links abaixo também não funcionam.',
  'channels.profile.greeting': 'Saudação',
  'channels.profile.greetingHint': 'Fica acima do botão Começar. No máximo 160 caracteres.',
  'channels.profile.growth': 'Links que abrem um chat',
  'channels.profile.growthHint':
    'Cada link abre um chat com esta conta e inicia uma automação. Coloque na bio, em um panfleto ou em uma tela, como QR code.',
  'channels.profile.itemType': 'O que acontece',
  'channels.profile.max': 'Até {n}.',
  'channels.profile.menu': 'Menu do chat',
  'channels.profile.menuFlow': 'Iniciar uma automação',
  'channels.profile.menuHint': 'Sempre à mão no chat. Cada opção inicia uma automação ou abre um link.',
  'channels.profile.menuTitle': 'Opção',
  'channels.profile.menuUrl': 'Abrir um link',
  'channels.profile.metaGetStarted': 'O botão Começar está ativo.',
  'channels.profile.metaHas': 'No chat agora: {starters} em Iniciadores de conversa, {items} no menu.',
  'channels.profile.neverSynced': 'Ainda não salvo na Meta',
  'channels.profile.newRefFlow': 'Novo link',
  'channels.profile.noFlows': 'Você ainda não tem nenhuma automação para iniciar.',
  'channels.profile.noPermission':
    'A Meta ainda não aprovou o Brindlemark para isto. Começa a funcionar aqui assim que ela aprovar.',
  'channels.profile.noRefFlows': 'Nenhum link ainda.',
  'channels.profile.pickFlow': 'Escolha uma automação',
  'channels.profile.question': 'Pergunta',
  'channels.profile.readFailed': 'Não foi possível ler o que aparece agora: {message}',
  'channels.profile.reconnectHint':
    'Quando a Meta aprovar, toque em Reconectar nesta conta para ela receber a nova permissão.',
  'channels.profile.remove': 'Remover',
  'channels.profile.save': 'Salvar na Meta',
  'channels.profile.saved': 'Salvo na Meta',
  'channels.profile.starters': 'Iniciadores de conversa',
  'channels.profile.startersHint':
    'Quem abre um chat com você pela primeira vez pode tocar em uma destas perguntas. Os links do Instagram precisam de pelo menos uma. Até quatro.',
  'channels.profile.synced': 'Salvo na Meta em {time}',
  'channels.profile.title': 'Configurações do chat',
}
