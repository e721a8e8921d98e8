import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Casilla } from '../../shell/kit/encender.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { CABEN, type Cuaderno } from './cuaderno.ts'
import { Escrito } from './Escrito.tsx'
import { COMPROMISOS } from './textos.ts'

export function MiCompromiso({ mio, cambiar }: Cuaderno) {
  function marcar(i: number, si: boolean) {
    if (si) {
      darTacto()
      sonarEfecto('bien', 0.15)
    }
    cambiar({ compromiso: mio.compromiso.with(i, si) })
  }
  return (
    <>
      <Etiqueta como="h2">🌱 ME COMPROMETO A…</Etiqueta>
      {COMPROMISOS.map((compromiso, i) => (
        <Casilla
          key={compromiso}
          checked={mio.compromiso[i]}
          onChange={({ currentTarget }) => marcar(i, currentTarget.checked)}
        >
          {compromiso}
        </Casilla>
      ))}
      <Escrito
        etiqueta="Lo que me llevo de este taller es…"
        renglones={3}
        valor={mio.llevo}
        caben={CABEN.llevo}
        alEscribir={llevo => cambiar({ llevo })}
      />
    </>
  )
}
