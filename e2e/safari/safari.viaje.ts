import { writeFileSync } from 'node:fs'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { encenderPrueba, sitioPropio, yaInvitada } from '../apoyo.ts'
import { abrirSafari, type Safari } from './navegador.ts'

let pradelo: Awaited<ReturnType<typeof encenderPrueba>>
let safari: Safari
beforeEach(async () => {
  pradelo = await encenderPrueba()
  safari = await abrirSafari()
  await safari.ir(`${pradelo.origen}/piezas.html`)
  await safari.evaluar(yaInvitada)
  await safari.ir(pradelo.origen)
})
afterEach(async ({ task }) => {
  if (task.result?.state === 'fail') writeFileSync(sitioPropio(`${task.name}.png`), await safari.foto())
  await safari?.cerrar()
  await pradelo?.apagar()
})

/** Corre en la página: desde ahora es esa hora de hoy. */
function ponerHora(hora: string) {
  const reloj = globalThis as typeof globalThis & { DeVerdad?: DateConstructor }
  reloj.DeVerdad ??= Date
  const { DeVerdad } = reloj
  const salto =
    new DeVerdad().setHours(Number(hora.slice(0, 2)), Number(hora.slice(3)), 0, 0) - DeVerdad.now()
  globalThis.Date = class extends DeVerdad {
    constructor(...partes: []) {
      super(...(partes.length ? partes : ([DeVerdad.now() + salto] as unknown as [])))
    }
    static now = () => DeVerdad.now() + salto
  } as DateConstructor
}

test('una alarma suena a su hora y se contesta; y la víspera se deja velando', async () => {
  await safari.evaluar(ponerHora, '07:20')
  await safari.tocar(/^\+ Crear una/)
  await safari.escribir(/^Qué hay que hacer/, 'Orar')
  await safari.escribir(/^Hora/, '08:00')
  await safari.tocar(/^Añadir al día/)
  await safari.ver(/«Orar» te sonará hoy a las 08:00/)
  await safari.evaluar(ponerHora, '08:00')
  // Sólo lo dice si de verdad se oye.
  await safari.ver(/^08:00 · 30 min · sonando/)
  await safari.tocar(/^Empiezo ahora/)
  await safari.ver(/^Ahora · 08:00/)

  await safari.evaluar(ponerHora, '21:50')
  await safari.tocar(/^Alarma$/)
  await safari.escribir(/^Qué hay que hacer/, 'Velar')
  await safari.tocar(/^Mañana$/, 'label, button')
  await safari.escribir(/^Hora/, '05:00')
  await safari.tocar(/^Añadir al/)
  await safari.tocar(/^Dejarla velando/)
  await safari.ver(/^Suena dentro de 7 h/)
})

test('en la Biblia se busca una cita, y el versículo que se toca queda marcado', async () => {
  await safari.tocar(/^Biblia/)
  await safari.ver(/En el principio era el Verbo/)
  await safari.tocar(/^Buscar en la Biblia/)
  await safari.escribir(/^Buscar libro, cita o palabras/, 'jn 3 16')
  await safari.tocar(/^Ir a Juan 3:16/)
  await safari.tocar(/^16/, '#v-16')
  const raya = () => getComputedStyle(document.querySelector('#v-16')!).textDecorationLine
  await expect.poll(() => safari.evaluar(raya)).toBe('underline')
})

async function entrarComoMarta() {
  await safari.tocar(/^Confirmo que tengo 18 años o más/)
  await safari.tocar(/^Entrar con Google/)
  await safari.tocar(/^Marta Rivas/)
}

test('en el chat se escribe y se manda una nota de voz', async () => {
  await safari.tocar(/^Más/)
  await safari.tocar(/^Mi cuenta/)
  await entrarComoMarta()
  await safari.ver(/^Editar mi perfil/)
  await safari.tocar(/^Juntos/)
  await safari.tocar(/^Reuniones/)
  await safari.tocar(/^Chat/)
  await safari.escribir(/^Escribe un mensaje/, 'Gloria a Dios')
  await safari.tocar(/^Enviar/)
  await safari.ver(/^Gloria a Dios/)
  await safari.tocar(/^Grabar/)
  await safari.ver(/Grabando · 2 s/)
  await safari.tocar(/^Enviar/)
  const notas = () => pradelo.base.listar('chats/voz/mensajes').flatMap(({ datos }) => datos.audio ?? [])
  await expect.poll(notas).toEqual([expect.stringMatching(/^data:audio\/mp4;base64,/)])
})

/** Corre en la página. El motor que trae Debian no lleva voz: se entra a escuchar una sala en la que nadie habla. */
function sinVoz() {
  globalThis.RTCPeerConnection ??= class extends EventTarget {
    connectionState = 'new'
    signalingState = 'stable'
    getTransceivers = () => []
    getStats = async () => new Map()
    close() {}
  } as unknown as typeof RTCPeerConnection
  navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'))
}

test('se abre la sala, se lee en ella y termina', async () => {
  await safari.ir(`${pradelo.origen}/sala/devocional-madrugada`)
  await safari.evaluar(sinVoz)
  await entrarComoMarta()
  await safari.tocar(/^Abrir la reunión y entrar/)
  await safari.ver(/^Ver quién está en la sala: 1/)
  await safari.tocar(/^Empezar la lectura del día/)
  await safari.ver(/^¡Te toca leer!/)
  await safari.tocar(/^Más/)
  await safari.tocar(/^Salir/)
  await safari.tocar(/^Finalizar para todos/)
  await safari.tocar(/^¿Finalizar para todos\? Toca otra vez/)
  await expect.poll(() => pradelo.base.leer('salas/devocional-madrugada')).toMatchObject({ abierta: false })
})
