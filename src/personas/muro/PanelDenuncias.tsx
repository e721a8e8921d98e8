/*
 * Shows the reported notes and lets a moderator settle each one. A single cached query feeds the
 * list, the pending count handed to the session and the rows. Both buttons of a row go through the
 * same function, which deletes the reports, after the note itself when it is to be retired, and
 * takes the row out of that cached list.
 */
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarPonerPorAtender } from '../../shell/estado/sesion.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { TextoDeGente } from '../actividad/TextoDeGente.tsx'
import { usarFoto } from '../cuenta/fotos.ts'
import { ActoConPersona } from '../pantallaCuenta/hermanos/ActoConPersona.tsx'
import { listarDenunciadas, type NotaDenunciada, resolverDenuncia } from './denuncias.ts'
import { despublicarNota } from './notas.ts'

const denunciadas = pregunta(listarDenunciadas, { dura: 2000 })

/** Lo que la gente denunció, para quien puede limpiar el muro. */
export function PanelDenuncias({ onCerrar }: { onCerrar: () => void }) {
  const { fase, valor = [], repetir } = usarPregunta(denunciadas)
  // The count is passed on only once the list has arrived. While loading or after a failure it is
  // undefined, so an unknown number is not announced as zero.
  usarPonerPorAtender('denuncias', fase === 'lista' ? valor.length : undefined)
  return (
    <PaginaConVuelta titulo="Notas denunciadas" volverA="Juntos" alCerrar={onCerrar}>
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudieron leer las denuncias.</Perdido>
      )}
      {fase === 'lista' && valor.length === 0 && <p className="arriba">No hay ninguna por mirar.</p>}
      <div className="lista arriba [--spacing-margen:60px]">
        {valor.map(una => (
          <Denunciada key={una.nota.id} una={una} />
        ))}
      </div>
    </PaginaConVuelta>
  )
}

function Denunciada({ una }: { una: NotaDenunciada }) {
  const { uid, nombre, usuario, texto, id } = una.nota
  const resolver = (retirar: boolean) => {
    const resolviendo = async () => {
      // The note goes before its reports. If this step fails the reports remain and the note stays
      // listed; in the opposite order, a failure could leave it on the wall with nothing pointing
      // to it.
      if (retirar) await despublicarNota(id)
      // Deletes only the reports read with this list, so one filed later can bring the note back
      // here.
      await resolverDenuncia(una)
    }
    return denunciadas.mientras(resolviendo(), todas => todas.filter(({ nota }) => nota.id !== id))
  }
  return (
    <article className="py-3" aria-label={nombre}>
      <Fila
        margen={<Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} />}
        nombre={nombre}
        detalle={`@${usuario} · ${una.veces === 1 ? 'la denunció una persona' : `la denunciaron ${una.veces} personas`}`}
      />
      <div className="ml-margen">
        <p className="gente">
          <TextoDeGente texto={texto} />
        </p>
        <div className="flex flex-wrap gap-x-6">
          <ActoConPersona
            className="palabra text-fallo"
            nombre={nombre}
            seguro="¿Retirarla? Toca otra vez"
            hacer={() => resolver(true)}
          >
            Retirarla del muro
          </ActoConPersona>
          <ActoConPersona className="palabra" nombre={nombre} hacer={() => resolver(false)}>
            Está bien
          </ActoConPersona>
        </div>
      </div>
    </article>
  )
}
