/*
 * Draws the still pages around a meeting: while entering, while it has not opened, and once one is
 * out. The pages take what they show from the room state through usarEnSala, and their buttons
 * hand a transition to cambiar, open a sheet, or leave through salirDeLaSala. The waiting page
 * also follows the clock, since its texts depend on the time. Once out, the value of salida
 * decides between the farewell and a page that gives the reason and the ways back.
 */
import BookOpen from 'lucide-react/icons/book-open'
import MessageCircle from 'lucide-react/icons/message-circle'
import { useEffect } from 'react'
import { cuantosNuevos } from '../comunidad/chat/Nuevos.tsx'
import { usarNovedades } from '../comunidad/chat/usarNovedades.ts'
import { usarDocumento } from '../documento/usarDocumento.ts'
import { primerNombre } from '../personas/cuenta/nombreBonito.ts'
import { diaDeAlarma, porSonar } from '../rutina/alarmas/porSonar.ts'
import { noHuboReunion } from '../rutina/marcar.ts'
import { cambiar, comunidadDe, type EnSala, puedeAbrir, usarEnSala } from '../salas/enSala/estado.ts'
import { abrir, volverAEntrar, volverAMirar } from '../salas/enSala/fases.ts'
import { esPrivada, type IdComunidad } from '../shell/comunidades.ts'
import { enTelefono } from '../shell/enTelefono.ts'
import { usarMinuto } from '../shell/estado/reloj.ts'
import { Boton } from '../shell/kit/Boton.tsx'
import { Espera } from '../shell/kit/estados.tsx'
import { Fila } from '../shell/kit/Fila.tsx'
import { Horizonte } from '../shell/kit/luz.tsx'
import { apartarSigno } from '../shell/kit/signo.ts'
import { horaDe } from '../shell/minutos.ts'
import { CaraConFoto } from './CaraConFoto.tsx'
import { salirDeLaSala } from './capa.ts'
import { cuandoEmpieza } from './cuandoEmpieza.ts'
import { porQueSali, resumenDePresencia, salidaDe, ultimoFallo, type Vuelta } from './frases.ts'
import { abrirHoja } from './hojas/hojas.ts'
import { tituloDeSala } from './nombres.ts'
import { PaginaQuieta } from './PaginaQuieta.tsx'

/** La sala cuando aún no se está en ella, o ya no. */

export function Entrando() {
  return (
    <PaginaQuieta
      titulo={usarEnSala(tituloDeSala)}
      encendida
      botones={
        <>
          <Espera>Entrando en la sala…</Espera>
          <Boton variante="fantasma" onClick={salirDeLaSala}>
            Cancelar
          </Boton>
        </>
      }
    />
  )
}

/** La reunión aún no empieza: quien puede la abre, y los demás esperan juntos. */
export function SinAbrir() {
  const nombre = usarEnSala(tituloDeSala)
  // This decides the page: whoever may open gets the button even with no connection, and the rest
  // get a waiting text.
  const laAbro = usarEnSala(puedeAbrir)
  // While the room is opening the button is disabled, so a second tap does not start it again.
  const abriendo = usarEnSala(({ abriendo }) => abriendo)
  const fallo = usarEnSala(ultimoFallo)
  const sinNoticias = usarEnSala(({ sinNoticias }) => sinNoticias)
  const comunidad = usarEnSala(comunidadDe)
  const canal = usarEnSala(({ canal }) => canal)
  const ahora = usarMinuto(ahora => ahora)
  // The time goes into the selector, so title, detail and the two flags are worked out again as
  // the clock moves.
  const { titulo, detalle, termino, lejos } = usarEnSala(sala => cuandoEmpieza(sala, ahora))
  // Noting that there was no meeting acts outside this page, so it waits for an effect. It runs
  // when termino becomes true or the channel changes, not at each render.
  useEffect(() => {
    if (termino) noHuboReunion(canal)
  }, [termino, canal])
  // Without a titulo the room's name moves from the label up to the heading. In the waiting text a
  // lost connection comes before everything else; with a connection, once termino is true, nothing
  // is left to wait for and no text shows. The faces are hidden too while there is no news. The
  // microphone note promises a free microphone to everyone when this channel is not the
  // community's own or the community is private.
  return (
    <PaginaQuieta
      etiqueta={titulo && nombre}
      titulo={titulo || nombre}
      botones={
        <>
          {laAbro ? (
            <Boton
              variante={termino ? 'normal' : 'fuerte'}
              deshabilitado={abriendo}
              onClick={() => cambiar(abrir)}
            >
              {abriendo ? 'Abriendo…' : 'Abrir la reunión y entrar'}
            </Boton>
          ) : (
            (sinNoticias || !termino) && (
              <Espera>
                {sinNoticias
                  ? 'Sin conexión. Te aviso en cuanto vuelva.'
                  : lejos
                    ? 'Vuelve a esa hora: en cuanto la abran, te sale aquí el botón para unirte.'
                    : 'Quédate aquí: en cuanto la abran, te sale el botón para unirte.'}
              </Espera>
            )
          )}
          <div className="lista corta col-span-full">
            <SaludarEnElChat com={comunidad.id} />
            <LeerLoDeHoy />
          </div>
          <Boton variante="fantasma" onClick={salirDeLaSala}>
            {laAbro ? 'Ahora no' : 'Volver'}
          </Boton>
        </>
      }
    >
      {detalle && <p>{detalle}</p>}
      {laAbro && (
        <p className="nota">
          Ábrela y los hermanos la verán en «Juntos» al momento.{' '}
          {comunidad.canal !== canal || esPrivada(comunidad)
            ? 'Todos entrarán con el micrófono libre.'
            : 'Entrarán con el micrófono libre; quien no es de la comunidad pide la palabra.'}
        </p>
      )}
      {!sinNoticias && <QuienesEsperan />}
      {fallo && (
        <p className="perdido" role="alert">
          {fallo}
        </p>
      )}
    </PaginaQuieta>
  )
}

function SaludarEnElChat({ com }: { com: IdComunidad }) {
  const { nuevos } = usarNovedades(com)
  // True if the community has no reading, if the day's reading has arrived, or if it is missing
  // because of 'red'. Until one of these holds the row stays hidden, so it is not offered to
  // someone who may be refused.
  const puedo = usarEnSala(sabeQueEsDeEllos)
  if (!puedo) return null
  return (
    <Fila
      breve
      margen={<MessageCircle />}
      nombre="Saluda en el chat"
      acto={nuevos > 0 && cuantosNuevos(nuevos)}
      onClick={() => abrirHoja('chat')}
    />
  )
}

/** El chat de la comunidad es de quienes leen con ella: a los demás se les niega también el texto. */
const sabeQueEsDeEllos = (sala: EnSala) =>
  !comunidadDe(sala).conLectura || sala.dia !== undefined || sala.faltaDia === 'red'

/** Lo que se va a leer, o lo que ya se leyó: mientras se espera hay tiempo. */
function LeerLoDeHoy() {
  // Undefined until the day has loaded, and then there is no row. An empty list still shows the
  // row, only without a chapter beside it.
  const capitulos = usarEnSala(({ dia }) => dia?.capitulos)
  if (!capitulos) return null
  return (
    <Fila
      breve
      margen={<BookOpen />}
      nombre="Lee lo de hoy"
      acto={capitulos[0]}
      onClick={() => abrirHoja('lectura')}
    />
  )
}

/**
 * Limits the faces, not the summary: with nine people waiting, six faces are drawn, while the text
 * is worked out from the whole room state.
 */
const CABEN = 6

function QuienesEsperan() {
  const enSala = usarEnSala(({ enSala }) => enSala)
  const resumen = usarEnSala(resumenDePresencia)
  // One person alone has nobody to wait with, so nothing shows. The check comes after the hooks
  // because they must run in the same order at each render.
  if (enSala.length < 2) return null
  return (
    <div>
      <div className="caras">
        {enSala.slice(0, CABEN).map(persona => (
          <CaraConFoto key={persona.uid} {...persona} />
        ))}
      </div>
      <p className="nota mt-2">{apartarSigno(resumen)[1]}</p>
    </div>
  )
}

/** Ya no se está en la sala: por qué, y cómo volver. */
export function Fuera() {
  // Only 'termino' leads to the farewell; any other salida needs a reason and perhaps a way back.
  const acabo = usarEnSala(({ salida }) => salida === 'termino')
  return acabo ? <Termino /> : <PorOtraCosa />
}

/** Se estuvo hasta el final: la llama, sin cera, y lo que queda de hoy. */
function Termino() {
  // If this comes out empty, the greeting drops the comma as well and reads «Gracias por venir.»
  const nombre = usarEnSala(({ yo }) => primerNombre(yo.nombre))
  const racha = usarEnSala(({ entrada }) => entrada?.escudo?.racha)
  // estuveHoy is in milliseconds and counts as 0 when absent. 90,000 gives 1.5 and rounds to 2;
  // 29,000 rounds to 0, and then the figure is not shown.
  const minutos = usarEnSala(({ estuveHoy = 0 }) => Math.round(estuveHoy / 60_000))
  return (
    <div className="pagina quieta fin">
      <section>
        <Horizonte encendido />
        <p className="etiqueta vivo">La reunión terminó</p>
        <h1 className="nombre">Gracias por venir{nombre && `, ${nombre}`}.</h1>
        <dl className="cifras-de-sala">
          {racha && (
            <div>
              <dt>{racha === 1 ? 'día' : 'días seguidos'}</dt>
              <dd>{racha}</dd>
            </div>
          )}
          {minutos > 0 && (
            <div>
              <dt>{minutos === 1 ? 'minuto hoy' : 'minutos hoy'}</dt>
              <dd>{minutos}</dd>
            </div>
          )}
        </dl>
        <LaProxima />
        <Boton ancho onClick={salirDeLaSala}>
          Volver
        </Boton>
      </section>
    </div>
  )
}

/** «Mañana a las 05:00 te suena la alarma», y lo que hace falta para que suene, a quien la tiene puesta. */
function LaProxima() {
  // The community's own channel, which may differ from the one of the room just left. The alarm
  // below is matched against it.
  const canal = usarEnSala(sala => comunidadDe(sala).canal)
  const ahora = usarMinuto(ahora => ahora)
  const datos = usarDocumento(datos => datos)
  const desde = ahora.getTime()
  // Looks from now to eight days ahead, so a meeting held once a week still falls inside. It takes
  // the first match in the order porSonar gives, and only alarms of type 'inicio' for this channel
  // count.
  const alarma = porSonar(datos, [], desde, desde + 8 * 86_400_000).find(
    ({ tipo, suceso }) => tipo === 'inicio' && suceso.sala === canal,
  )
  if (!alarma) return null
  const cuando = new Date(alarma.momento)
  const dia = diaDeAlarma(cuando, ahora)
  // The day opens the sentence, so its first letter is raised: «mañana» becomes «Mañana». Outside
  // the phone the text adds what must stay open for the alarm to sound.
  return (
    <p className="nota mb-4">
      {dia[0].toUpperCase() + dia.slice(1)} a las {horaDe(cuando)} te suena la alarma
      {!enTelefono() && ', con Pradelo abierto y la pantalla encendida'}.
    </p>
  )
}

function PorOtraCosa() {
  const porque = usarEnSala(porQueSali)
  const { titulo, vueltas, cerrar } = usarEnSala(salidaDe)
  // The Record type makes the compiler ask for an action for each Vuelta, and VOLVER does the same
  // for its label, so a new way back must be added to both.
  const hacer: Record<Vuelta, () => void> = {
    'a-la-principal': async () => (await import('../salas/subgrupos/ir.ts')).irALaPrincipal(),
    // Both returns go through cambiar, as opening does, and differ only in the transition they
    // hand over.
    entrar: () => cambiar(volverAEntrar),
    mirar: () => cambiar(volverAMirar),
  }
  // The first way back is the strong button. With two of them the row is strong, ghost, ghost;
  // with none, the closing button becomes normal so that the page keeps a visible action.
  return (
    <PaginaQuieta
      titulo={titulo}
      botones={
        <>
          {vueltas.map((vuelta, i) => (
            <Boton key={vuelta} variante={i === 0 ? 'fuerte' : 'fantasma'} onClick={hacer[vuelta]}>
              {VOLVER[vuelta]}
            </Boton>
          ))}
          <Boton variante={vueltas.length > 0 ? 'fantasma' : 'normal'} onClick={salirDeLaSala}>
            {cerrar}
          </Boton>
        </>
      }
    >
      <p role="alert">{porque}</p>
    </PaginaQuieta>
  )
}

/**
 * Declared below its use, which works because it is read when the page renders, after the whole
 * module has loaded.
 */
const VOLVER: Record<Vuelta, string> = {
  'a-la-principal': 'Volver a la sala principal',
  entrar: 'Volver a entrar',
  mirar: 'Volver a la sala e intentarlo otra vez',
}
