/*
 * Edits the guard contact and the help lines as local drafts, then saves them together in one
 * call. Nothing reaches the caller until guardarAyuda resolves; then onListo receives what it
 * returned. Because saving replaces the whole list, the drafts must start from the current
 * contacts, which the caller passes in actual.
 */
import Plus from 'lucide-react/icons/plus'
import { useState } from 'react'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { type ContactoAyuda, type ContactosAyuda, guardarAyuda, LINEAS_MAX } from './contactos.ts'

/**
 * Shared by the guard and by new lines. That works because edits build a new object by spreading;
 * changing this one in place would alter them together.
 */
const EN_BLANCO: ContactoAyuda = { nombre: '', telefono: '' }

interface Props {
  /** Los que hay ahora, leídos del servidor: guardar los sustituye todos. */
  actual: ContactosAyuda | null
  /**
   * Called after a successful save, with the result of guardarAyuda and not the raw drafts.
   */
  onListo: (guardados: ContactosAyuda) => void
  onCerrar: () => void
}

/** Donde quien lleva la aplicación dice a quién llamar en una necesidad. */
export function EditorAyuda({ actual, onListo, onCerrar }: Props) {
  const [guardia, setGuardia] = useState(actual?.guardia ?? EN_BLANCO)
  // With no contacts yet, or an empty list, one blank line is shown so there is something to fill
  // in. Like guardia, it is read on the first render; a later change of actual does not overwrite
  // what is being typed.
  const [lineas, setLineas] = useState(actual?.lineas.length ? actual.lineas : [EN_BLANCO])
  const { guardando, fallo, guardar } = usarGuardar()

  return (
    <PaginaEditor
      titulo="A quién llamar"
      guardar="Guardar"
      sePuedeGuardar
      guardando={guardando}
      fallo={fallo}
      alGuardar={() =>
        guardar(
          async () => onListo(await guardarAyuda(guardia, lineas)),
          'No se pudo guardar. Revisa la conexión.',
        )
      }
      alCerrar={onCerrar}
    >
      <p className="nota">
        Comprueba cada número llamando tú antes de guardarlo. La app no trae ninguno escrito a propósito: uno
        equivocado, en el peor momento de alguien, es peor que ninguno.
      </p>
      <Contacto titulo="Quien está de guardia (sale el primero)" valor={guardia} alCambiar={setGuardia} />
      {lineas.map((linea, puesto) => (
        <Contacto
          // biome-ignore lint/suspicious/noArrayIndexKey: no se quitan ni cambian de sitio.
          key={puesto}
          titulo={`Línea de ayuda ${puesto + 1}`}
          valor={linea}
          alCambiar={nueva => setLineas(lineas.with(puesto, nueva))}
        />
      ))}
      {lineas.length < LINEAS_MAX && (
        <Boton ancho className="arriba" onClick={() => setLineas([...lineas, EN_BLANCO])}>
          <Plus /> Otra línea
        </Boton>
      )}
    </PaginaEditor>
  )
}

interface PropsContacto {
  titulo: string
  valor: ContactoAyuda
  alCambiar: (valor: ContactoAyuda) => void
}

function Contacto({ titulo, valor, alCambiar }: PropsContacto) {
  // Builds the props shared by the three inputs. A missing nota becomes an empty string, which
  // keeps the input controlled from the start.
  const campo = (nombre: keyof ContactoAyuda, placeholder: string, maxLength: number) => ({
    'aria-label': `${titulo}: ${nombre}`,
    placeholder,
    maxLength,
    value: valor[nombre] ?? '',
    // Hands the parent a full copy with one field changed, so the other two survive.
    onInput: ({ currentTarget }: { currentTarget: HTMLInputElement }) =>
      alCambiar({ ...valor, [nombre]: currentTarget.value }),
  })
  return (
    <section className="grupo grid gap-3">
      <Etiqueta como="h2">{titulo}</Etiqueta>
      <Entrada {...campo('nombre', 'Nombre (p. ej. Pastor de guardia)', 60)} />
      <Entrada {...campo('telefono', '+58 412 000 0000', 30)} type="tel" inputMode="tel" />
      <Entrada {...campo('nota', 'Nota (horario, país…)', 120)} />
    </section>
  )
}
