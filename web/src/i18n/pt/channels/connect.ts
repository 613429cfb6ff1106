/*
 * Words the Portuguese dialog that takes a user through connecting an account, from the first step
 * through waiting on the platform to success or failure. Each platform has a pair of steps, the
 * first done by the user on the platform and the second describing what follows in the app; the
 * generic pair names no platform. The result texts separate a completed connection from one that
 * succeeded without permission to publish, which asks the user to connect again with all boxes
 * ticked.
 */
import type { connect as connectEn } from '../../en/channels/connect.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The '.one' key is the singular form of the done message: 1 in {n} reads "Pronto: 1 conta
 * conectada", while 3 belongs with the plural "3 contas conectadas". Four of the five error texts
 * name the "Tentar de novo" button and the publish warning names "Conectar de novo", so they
 * depend on the labels kept here. The not-available error offers no retry, since the channel is
 * not open to that workspace. {text} carries the platform's own message inside a translated frame,
 * so that part can appear in another language. The Google step names the "Avançado" control on
 * Google's warning page.
 */
export const connect: LanguagePackTexts<typeof connectEn> = {
  'connect.adding': 'Adicionando a este espaço de trabalho...',
  'connect.closed': 'A página do {name} fechou antes de terminar. Nada foi conectado.',
  'connect.connectAgain': 'Conectar de novo',
  'connect.connecting': 'Conectando sua conta...',
  'connect.continue': 'Continuar no {name}',
  'connect.doneCount': 'Pronto: {n} contas conectadas. Você as encontra nesta página.',
  'connect.doneCount.one': 'Pronto: {n} conta conectada. Você a encontra nesta página.',
  'connect.err.denied':
    'O Brindlemark não recebeu permissão no {name}, então nada foi conectado. Toque em Tentar de novo e autorize o Brindlemark.',
  'connect.err.expired': 'A conexão demorou demais e parou. Toque em Tentar de novo.',
  'connect.err.noAccounts':
    'O {name} não passou nenhuma conta ao Brindlemark. Toque em Tentar de novo e marque as contas que você quer adicionar.',
  'connect.err.notAvailable': 'Este canal ainda não está aberto para este espaço de trabalho.',
  'connect.err.platform': 'Algo deu errado no {name}, então nada foi conectado. Toque em Tentar de novo.',
  'connect.generic.step1': 'Entre na plataforma e autorize o Brindlemark.',
  'connect.generic.step2': 'O Brindlemark adiciona sua conta.',
  'connect.iglogin.step1': 'Entre no Instagram com sua conta profissional e autorize o Brindlemark.',
  'connect.iglogin.step2': 'O Brindlemark adiciona essa conta do Instagram.',
  'connect.linkedin.step1': 'Entre no LinkedIn e autorize o Brindlemark.',
  'connect.linkedin.step2': 'O Brindlemark adiciona seu próprio perfil do LinkedIn.',
  'connect.meta.step1':
    'Entre no Facebook e autorize o Brindlemark. Escolha todas as Páginas atuais e futuras.',
  'connect.meta.step2': 'Marque as Páginas e contas do Instagram que ficam neste espaço de trabalho.',
  'connect.nothingPosted': 'O Brindlemark não publica nada até você criar um post e agendar.',
  'connect.pinterest.step1': 'Entre no Pinterest e autorize o Brindlemark.',
  'connect.pinterest.step2': 'O Brindlemark adiciona a conta e lê as pastas dela.',
  'connect.platformSaid': 'O {name} disse: {text}',
  'connect.publishOff':
    'O Brindlemark ainda não consegue publicar em {accounts}. No {name}, a caixa que deixa o Brindlemark publicar não foi marcada. Toque em Conectar de novo e deixe todas as caixas marcadas.',
  'connect.publishOffLater': 'Mais tarde',
  'connect.publishOffPick':
    'O Brindlemark não consegue publicar aqui, porque a caixa de publicação não foi marcada.',
  'connect.startAgain': 'Recomeçar',
  'connect.stepDone': 'Pronto. A conta aparece nesta página.',
  'connect.threads.step1': 'Entre no Threads e autorize o Brindlemark. Deixe todas as caixas marcadas.',
  'connect.threads.step2': 'O Brindlemark adiciona seu perfil do Threads.',
  'connect.tiktok.step1': 'Entre no TikTok e autorize o Brindlemark.',
  'connect.tiktok.step2': 'O Brindlemark adiciona sua conta do TikTok.',
  'connect.title': 'Conectar {name}',
  'connect.tryAgain': 'Tentar de novo',
  'connect.waiting': 'Aguardando {name}...',
  'connect.waitingHint':
    'O {name} abre agora. Assim que você autorizar o Brindlemark lá, você volta para cá.',
  'connect.x.step1': 'Entre no X e autorize o Brindlemark.',
  'connect.x.step2': 'O Brindlemark adiciona sua conta do X.',
  'connect.youtube.step1':
    'Escolha sua Conta do Google e deixe o Brindlemark enviar vídeos. Se o Google avisar que ainda não verificou o Brindlemark, toque em Avançado e siga em frente.',
  'connect.youtube.step2': 'O Brindlemark adiciona seu canal do YouTube.',
}
