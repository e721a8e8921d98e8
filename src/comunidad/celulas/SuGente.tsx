import MessageCircle from 'lucide-react/icons/message-circle'
import Phone from 'lucide-react/icons/phone'
import { useState } from 'react'
import { PerfilDeHermano } from '../../personas/actividad/PerfilDeHermano.tsx'
import { leerWhatsapp } from '../../personas/cuenta/contacto.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { enlaceLlamada } from '../../shell/compartir/whatsapp.ts'
import { semanaDe } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { ChatEnCelula } from './ChatEnCelula.tsx'
import { animosDe } from './celulas.ts'
import type { AnimoSemanal, Celula } from './registros.ts'
import { type AlertaCelula, caraDe, entroHace, porUrgencia } from './reglas.ts'

/** Lo que sólo ve el líder: a quién llamar primero, y cómo está cada uno esta semana. */
export function SuGente({ celula }: { celula: Celula }) {
  const { fase, valor: animos, repetir } = usarPregunta(animosDe, celula.id)
  const [elegida, setElegida] = useState<string>()
  const [perfil, setPerfil] = useState<string>()
  const [chat, setChat] = useState<string>()
  const suyos = celula.miembros.filter(uid => uid !== celula.lider)
  if (fase === 'fallo')
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo saber cómo está tu gente.</Perdido>
    )
  if (!animos || suyos.length === 0) return null

  const alertas = porUrgencia(celula, animos)
  const primera = alertas.find(({ uid }) => uid === elegida) ?? alertas[0]
  return (
    <>
      {primera && (
        <section className="grupo">
          <p className="etiqueta ahora">
            {alertas.length === 1 ? 'Un hermano necesita' : `${alertas.length} hermanos necesitan`} una
            llamada
          </p>
          <Llamarle key={primera.uid} {...primera} alEscribir={() => setChat(primera.uid)} />
          {alertas.length > 1 && (
            <div className="lista arriba [--spacing-margen:60px]">
              {alertas
                .filter(otra => otra !== primera)
                .map(({ uid, nombre, detalle }) => (
                  <button key={uid} type="button" className="fila toque" onClick={() => setElegida(uid)}>
                    <Cara uid={uid} nombre={nombre} />
                    <span className="cosa">
                      <b>{nombre}</b>
                      <small>{detalle}</small>
                    </span>
                  </button>
                ))}
            </div>
          )}
        </section>
      )}
      <section className="grupo">
        <Etiqueta como="h2">cómo está tu gente</Etiqueta>
        <div className="lista [--spacing-margen:60px]">
          {suyos.map(uid => (
            <Suyo
              key={uid}
              uid={uid}
              nombre={celula.nombres[uid] || 'Hermano'}
              animo={animos.find(animo => animo.uid === uid)}
              alTocar={() => setPerfil(uid)}
              alEscribir={() => setChat(uid)}
            />
          ))}
        </div>
      </section>
      {perfil && <PerfilDeHermano uid={perfil} onCerrar={() => setPerfil(undefined)} />}
      {chat && <ChatEnCelula celula={celula} con={chat} onCerrar={() => setChat(undefined)} />}
    </>
  )
}

function Llamarle({ uid, nombre, detalle, alEscribir }: AlertaCelula & { alEscribir: () => void }) {
  const { fase, valor: numero } = usarCarga(() => leerWhatsapp(uid), [uid])
  const llamada = numero && enlaceLlamada(numero)
  const suNombre = primerNombre(nombre)
  return (
    <>
      <h2 className="nombre">{nombre}</h2>
      <p className="mt-2">{detalle}</p>
      {fase !== 'cargando' && (
        <Boton
          variante="fuerte"
          ancho
          className="arriba"
          onClick={() => (llamada ? abrirEnlace(llamada) : alEscribir())}
        >
          {llamada ? <Phone /> : <MessageCircle />} {llamada ? 'Llamar' : 'Escribir'} a {suNombre}
        </Boton>
      )}
    </>
  )
}

interface PropsSuyo {
  uid: string
  nombre: string
  animo?: AnimoSemanal
  alTocar: () => void
  alEscribir: () => void
}

function Suyo({ uid, nombre, animo, alTocar, alEscribir }: PropsSuyo) {
  const dicho = animo?.semana === semanaDe() && animo.valor ? caraDe(animo.valor) : undefined
  return (
    <div className="flex items-center gap-4">
      <button type="button" className="fila toque min-w-0" onClick={alTocar}>
        <Cara uid={uid} nombre={nombre} />
        <span className="cosa">
          <b>{nombre}</b>
          <small>{entroHace(animo?.visto ?? 0)}</small>
        </span>
        <span className="acto">
          {dicho ? (
            <span className="signo" role="img" aria-label={dicho.texto}>
              {dicho.cara}
            </span>
          ) : (
            <span className="nota">—</span>
          )}
        </span>
      </button>
      {dicho?.valor === 1 && (
        <button type="button" className="palabra toque ahora shrink-0" onClick={alEscribir}>
          Escribir<span className="oculto"> a {nombre}</span>
        </button>
      )}
    </div>
  )
}
