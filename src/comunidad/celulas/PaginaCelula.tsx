import './celulas.css'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { comunidadDe, esPrivada } from '../../shell/comunidades.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { ChatDeGrupo } from '../chat/ChatDeGrupo.tsx'
import { ComoEstas } from './ComoEstas.tsx'
import type { Celula } from './registros.ts'
import { SuGente } from './SuGente.tsx'
import { canalDeCelula, type SalaDeCelula } from './sala.ts'

interface Props {
  celula: Celula
  /** Quien la mira. */
  yo: string
  sala: SalaDeCelula
  alCerrar: () => void
}

/** Una célula, para los suyos: cómo están y dónde hablar. El líder ve además a quién llamar. */
export function PaginaCelula({ celula, yo, sala, alCerrar }: Props) {
  const { nombre, lider, miembros, nombres, com } = celula
  const soyLider = lider === yo
  const cuantos = `${miembros.length} ${miembros.length === 1 ? 'hermano' : 'hermanos'}`
  const quienLidera = soyLider ? 'Tú eres el líder' : `Líder: ${nombres[lider] || '—'}`
  return (
    <PaginaConVuelta
      titulo={nombre}
      nota={`${quienLidera} · ${cuantos} · ${comunidadDe(com).nombre}`}
      volverA="Juntos"
      alCerrar={alCerrar}
    >
      {soyLider && <SuGente celula={celula} />}
      <ComoEstas celula={celula} soyLider={soyLider} />
      <div className="lista corta grupo">
        <ChatDeGrupo com={`celula:${celula.id}`} titulo={nombre} />
        <FilaSala celula={celula} soyLider={soyLider} sala={sala} />
      </div>
    </PaginaConVuelta>
  )
}

const FALLOS = { 'solo-en-la-app': 'La sala de voz sólo funciona en la app del teléfono.' }

function FilaSala({ celula, soyLider, sala }: Pick<Props, 'celula' | 'sala'> & { soyLider: boolean }) {
  const canal = canalDeCelula(celula)
  const { valor: abierta } = usarEscucha<boolean>(avisar => sala.seguir(canal, avisar), [canal, sala.seguir])
  const [abriendo, setAbriendo] = useState(false)

  if (!abierta && !soyLider)
    return (
      <Fila nombre="🎙️ Sala de voz" detalle="Cuando tu líder abra la sala de voz, aquí saldrá para entrar." />
    )

  async function entrar() {
    if (abriendo) return
    setAbriendo(true)
    try {
      // La ficha de una sala la lee cualquiera: la de la reunión por invitación no dice quiénes son.
      const miembros = esPrivada(comunidadDe(celula.com)) ? [] : celula.miembros
      if (!abierta) await sala.abrir(canal, celula.nombre, miembros)
      sala.entrar(canal, celula.nombre)
    } catch (error) {
      mostrarAviso(fraseDeFallo(error, FALLOS, 'No se pudo abrir la sala.'))
    }
    setAbriendo(false)
  }

  return (
    <Fila
      nombre={abierta ? '🎙️ Entrar a la sala de la célula' : '🎙️ Abrir la sala de la célula'}
      detalle={abierta && 'Está abierta'}
      tono="vivo"
      acto={<ChevronRight className="flecha" />}
      aria-busy={abriendo}
      onClick={entrar}
    />
  )
}
