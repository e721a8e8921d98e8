import '../aspecto/aspecto.css'
import './muestrario.css'
import ChevronRight from 'lucide-react/icons/chevron-right'
import Phone from 'lucide-react/icons/phone'
import { type CSSProperties, type ReactNode, StrictMode, useEffect, useState } from 'react'
import { createRoot } from 'react-dom/client'
import { Anillo, Progreso } from './avance.tsx'
import { Boton } from './Boton.tsx'
import { BotonJuntos } from './BotonJuntos.tsx'
import { Cara } from './Cara.tsx'
import { CitaGuardable } from './CitaGuardable.tsx'
import { AreaTexto, ConEtiqueta, Entrada, Selector } from './campos.tsx'
import { Desplegable } from './Desplegable.tsx'
import { Etiqueta } from './Etiqueta.tsx'
import { Casilla, Interruptor } from './encender.tsx'
import { Espera, Perdido, Vacio } from './estados.tsx'
import { Fila } from './Fila.tsx'
import { Indice, Palabra } from './Indice.tsx'
import { IconoArea } from './iconos.tsx'
import { ICONOS_MENU, IconoMenu } from './iconosMenu.tsx'
import { Gema, Llama, Vela, Velita } from './luz.tsx'
import { Insignia, PuntoCategoria, TrazoCheck } from './marcas.tsx'
import { Opciones } from './Opciones.tsx'
import { Redondo, Redondos } from './Redondos.tsx'
import { Rodillo } from './Rodillo.tsx'

const DIAS = ['lunes', 'martes', 'miércoles', 'jueves', 'viernes', 'sábado', 'domingo']
const AREAS = ['fe', 'cuerpo', 'mente', 'trabajo', 'familia', 'descanso']
const FOTO = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 4"><path fill="#3b4a78" d="M0 0h4v4H0z"/><circle cx="2" cy="3" r="1" fill="#ffdf9e"/></svg>')}`

function Muestrario() {
  const [ver, setVer] = useState('noche')
  const [letra, setLetra] = useState('100%')
  const [menosMovimiento, setMenosMovimiento] = useState(false)

  useEffect(() => {
    document.documentElement.style.fontSize = letra
    if (menosMovimiento) document.documentElement.dataset.movimiento = 'menos'
    else delete document.documentElement.dataset.movimiento
  }, [letra, menosMovimiento])

  return (
    <>
      <nav className="mandos">
        <Opciones
          nombre="Paleta"
          valor={ver}
          alElegir={setVer}
          opciones={[
            { valor: 'noche', texto: 'Noche' },
            { valor: 'dia', texto: 'Día' },
          ]}
        />
        <Opciones
          nombre="Letra"
          valor={letra}
          alElegir={setLetra}
          opciones={[
            { valor: '100%', texto: 'A' },
            { valor: '125%', texto: 'A+' },
          ]}
        />
        <Opciones
          nombre="Movimiento"
          valor={menosMovimiento ? 'menos' : ''}
          alElegir={() => setMenosMovimiento(!menosMovimiento)}
          opciones={[{ valor: 'menos', texto: 'Quieto' }]}
        />
      </nav>
      <div className="muestrario" data-ver={ver}>
        <article className="pantalla" data-tema="noche">
          <Piezas />
        </article>
        <article className="pantalla">
          <Piezas />
        </article>
      </div>
    </>
  )
}

function Piezas() {
  const [pestana, setPestana] = useState('todas')
  const [area, setArea] = useState('familia')
  const [dias, setDias] = useState([1, 3, 5])
  const [vibra, setVibra] = useState(true)
  const [menos, setMenos] = useState(false)
  const [cuenta, setCuenta] = useState(98)
  const [hecho, setHecho] = useState(0)

  return (
    <main className="pagina">
      <h1 className="titulo">Piezas</h1>

      <Grupo nombre="Botones">
        <Boton variante="fuerte" ancho>
          fuerte
        </Boton>
        <Boton variante="logro" ancho>
          logro
        </Boton>
        <Boton ancho>normal</Boton>
        <div className="dos">
          <Boton variante="fallo">fallo</Boton>
          <Boton variante="fantasma">fantasma</Boton>
        </div>
      </Grupo>
      <Grupo nombre="Pulsado · con foco · apagado">
        <div className="dos">
          <Boton variante="fuerte" className="pulsado">
            fuerte
          </Boton>
          <Boton variante="fuerte" className="con-foco">
            fuerte
          </Boton>
          <Boton variante="fuerte" deshabilitado>
            fuerte
          </Boton>
          <Boton deshabilitado>normal</Boton>
          <Boton className="con-foco">normal</Boton>
          <Boton variante="fallo" className="pulsado">
            fallo
          </Boton>
        </div>
      </Grupo>
      <Grupo nombre="Campos">
        <ConEtiqueta etiqueta="Qué hay que hacer">
          <Entrada placeholder="Orar por mi familia" />
        </ConEtiqueta>
        <ConEtiqueta etiqueta="Con foco">
          <Entrada className="con-foco" defaultValue="Levantarme" />
        </ConEtiqueta>
        <ConEtiqueta etiqueta="Colores de la app">
          <Selector>
            <option>Automático (oscuro de noche)</option>
            <option>Oscuro siempre</option>
          </Selector>
        </ConEtiqueta>
      </Grupo>
      <Grupo nombre="Elegir: pestañas y opciones">
        <Opciones
          nombre="Filtrar alarmas"
          reparto="todo"
          valor={pestana}
          alElegir={setPestana}
          opciones={[
            { valor: 'todas', texto: 'Todas' },
            { valor: 'individuales', texto: 'Individuales' },
            { valor: 'compartidas', texto: 'Compartidas' },
          ]}
        />
      </Grupo>
      <Grupo nombre="Fichas e insignias">
        <p className="seguidas gente">
          <button type="button" className="ficha toque" aria-pressed="true">
            🙏 4
          </button>
          <button type="button" className="ficha toque">
            ❤️ 2
          </button>
          <Insignia>3</Insignia>
          <Insignia>Nuevo</Insignia>
        </p>
      </Grupo>
      <Grupo nombre="Encender y marcar">
        <Interruptor encendido={vibra} alCambiar={setVibra}>
          Vibración al tocar
        </Interruptor>
        <Interruptor encendido={menos} alCambiar={setMenos}>
          Menos movimiento
        </Interruptor>
        <Casilla defaultChecked>También en el reloj del móvil</Casilla>
        <Casilla>Que mis hermanos vean mis cifras</Casilla>
      </Grupo>
      <Grupo nombre="Plegar">
        <Desplegable
          id="muestra"
          titulo="🔒 seguridad y datos"
          resumen="Código, huella, copia de tus datos"
          abierta
        >
          <p>Lo de dentro sólo existe mientras está abierto.</p>
        </Desplegable>
        <Desplegable id="muestra-suelta" titulo="aspecto" resumen="Tema, letra y movimiento" suelta abierta>
          <p>La sección suelta cuelga lo suyo tras una raya.</p>
        </Desplegable>
      </Grupo>
      <Grupo nombre="Vacío, espera, fallo y avance">
        <Vacio accion={{ texto: 'Escribir el primero', hacer: () => {} }}>
          Todavía no hay mensajes. Escribe el primero 🙏
        </Vacio>
        <Espera />
        <Perdido accion={{ texto: 'Volver a intentar', hacer: () => {} }}>
          No se pudo abrir esta pantalla.
        </Perdido>
        <Progreso parte={0.6} nombre="Lección" />
        <div className="seguidas">
          <Anillo parte={0}>—</Anillo>
          <Anillo parte={0.3}>3/10</Anillo>
          <Anillo parte={1}>10/10</Anillo>
        </div>
      </Grupo>
      <Grupo nombre="Luces: está · habla · lee · lee y habla · no está">
        <p className="caras luces">
          <Cara uid="e" nombre="José" />
          <Cara uid="b" nombre="Samuel" habla />
          <Cara uid="g" nombre="Ana" lee />
          <Cara uid="i" nombre="Rosa" lee habla />
          <Cara uid="a" nombre="Daniel" apagada />
        </p>
        <p className="caras">
          <Cara uid="h" nombre="Marta" foto={FOTO} lado={80} />
          <Cara uid="c" nombre="Lucía" foto="data:image/png;base64,rota" lado={64}>
            3
          </Cara>
          <Cara uid="g" nombre="" />
          <Cara uid="h" nombre="Marta" foto={FOTO} apagada />
        </p>
      </Grupo>
      <Grupo nombre="Velas: 30, 18 y 3 minutos · sin encender">
        <p className="velas">
          <Vela queda={1} />
          <Vela queda={0.6} />
          <Vela queda={0.1} />
          <Vela />
        </p>
      </Grupo>
      <Grupo nombre="Aviso">
        <p className="aviso">
          Nota borrada{' '}
          <button type="button" className="toque">
            Deshacer
          </button>
        </p>
      </Grupo>

      <Grupo nombre="Lo de ahora: una luz por pantalla">
        <section className="turno" data-area="fe" style={{ '--queda': 0.59 } as CSSProperties}>
          <p className="etiqueta ahora">ahora · 05:50</p>
          <h3 className="nombre">Oración y lectura</h3>
          <p className="nota">
            05:50 · 30 min · quedan <Rodillo valor="17:42" porSegundos className="ahora" />
          </p>
          <blockquote>Antes de hablar con nadie, hablar con Dios.</blockquote>
          <Vela queda={0.59} />
          <Boton variante="fuerte">Cumplido</Boton>
          <Boton variante="fallo">Lo salto</Boton>
        </section>
      </Grupo>
      <Grupo nombre="Un menú largo">
        <Redondos>
          <Redondo
            icono={ICONOS_MENU.privados}
            nombre="Mensajes"
            sigue="privados"
            marca={<Insignia>2</Insignia>}
            onClick={() => {}}
          />
          <Redondo icono={ICONOS_MENU.ajustes} nombre="Ajustes" onClick={() => {}} />
        </Redondos>
        <Indice nombre="mi camino" como="h3">
          <Palabra nombre="Planes" onClick={() => {}} />
          <Palabra nombre="Progreso" espera="algo nuevo" onClick={() => {}} />
          <Palabra larga nombre="Cumpleaños de mis seres queridos" onClick={() => {}} />
        </Indice>
      </Grupo>
      <Grupo nombre="Filas">
        <div className="lista corta">
          <Fila nombre="🎓 Escuela de discipulado" detalle="Una lección al día" onClick={() => {}} />
          <Fila
            margen={<IconoMenu id="cuenta" />}
            nombre="Mi cuenta"
            detalle="Un hermano te está esperando"
            acto={<Insignia>1</Insignia>}
            onClick={() => {}}
          />
          <Fila
            margen={<Velita encendida />}
            nombre="Racha del devocional de las 5"
            detalle="8 días seguidos"
            acto={<ChevronRight className="flecha" />}
            onClick={() => {}}
          />
          <Fila breve nombre="⏰ Alarmas compartidas" detalle="Esto sólo se oye" onClick={() => {}} />
        </div>
        <div className="lista">
          <Fila
            margen={<Cara uid="i" nombre="Rosa" />}
            nombre="Rosa Méndez"
            detalle="@rosa.mendez"
            acto={<span className="nota">quitar</span>}
          />
          <Fila
            margen="07:00"
            nombre="Caminar y orar"
            detalle="Están reunidos ahora"
            tono="vivo"
            acto={
              <span className="acto vivo">
                Entrar <Phone />
              </span>
            }
          />
        </div>
      </Grupo>
      <Grupo nombre="Áreas y días">
        <Opciones
          nombre="Área"
          reparto="tres"
          valor={area}
          alElegir={setArea}
          opciones={AREAS.map(id => ({ valor: id, texto: id[0].toUpperCase() + id.slice(1), area: id }))}
        />
        <Opciones
          nombre="Días"
          reparto="semana"
          valor={dias}
          alElegir={dia => setDias(dias.includes(dia) ? dias.filter(otro => otro !== dia) : [...dias, dia])}
          opciones={DIAS.map((nombre, i) => ({ valor: i + 1, texto: 'LMXJVSD'[i], nombre }))}
        />
        <p className="seguidas">
          {AREAS.map(id => (
            <PuntoCategoria key={id} categoria={id} />
          ))}
        </p>
      </Grupo>
      <Grupo nombre="Frases">
        <CitaGuardable texto="Empieza sin ganas. Las ganas llegan después." />
        <CitaGuardable texto="Descansa. Lo que hoy sembraste sigue creciendo." fuente="Pradelo" grande />
        <CitaGuardable texto="Jehová es mi pastor; nada me faltará." fuente="Salmos 23:1" escritura />
      </Grupo>
      <Grupo nombre="Escribir">
        <ConEtiqueta etiqueta="¿qué te lo impidió?">
          <AreaTexto rows={2} placeholder="Escríbelo. Mañana lo vas a leer." />
        </ConEtiqueta>
        <ConEtiqueta etiqueta="Hora">
          <Entrada className="reloj" defaultValue="05:00" inputMode="numeric" />
        </ConEtiqueta>
      </Grupo>
      <Grupo nombre="Movimiento">
        <p className="titulo">
          <Rodillo valor={cuenta} minimo={3} /> días
        </p>
        <div className="dos">
          <Boton onClick={() => setCuenta(cuenta + 1)}>Uno más</Boton>
          <Boton onClick={() => setCuenta(cuenta - 5)}>Cinco menos</Boton>
        </div>
        <div className="dos">
          <Boton vivo>Con brillo</Boton>
          <Boton onClick={() => setHecho(hecho + 1)}>
            <span key={hecho} className="snap-ok">
              <TrazoCheck />
            </span>
            Hecho
          </Boton>
        </div>
        <Etiqueta filete>con filete</Etiqueta>
      </Grupo>
      <Grupo nombre="Dibujos">
        <p className="seguidas">
          {Object.keys(ICONOS_MENU).map(id => (
            <IconoMenu key={id} id={id} />
          ))}
        </p>
        <p className="seguidas">
          {['tareas', 'biblia', 'voz', 'oracion', 'semanal', 'planes'].map(id => (
            <IconoArea key={id} id={id} />
          ))}
          <Velita encendida />
          <Velita />
        </p>
        <p className="dos">
          <Gema />
          <Llama />
        </p>
      </Grupo>
      <Grupo nombre="Barra">
        {[false, true].map(enVivo => (
          <nav key={`${enVivo}`} className="barra" aria-label="Pestañas">
            <button type="button" className="toque" aria-current={enVivo ? undefined : 'page'}>
              <IconoMenu id="hoy" />
              Hoy
            </button>
            <button type="button" className="toque">
              <IconoMenu id="biblia" />
              Biblia
            </button>
            <BotonJuntos activo={false} enVivo={enVivo} onClick={() => {}} />
            <button type="button" className="toque">
              <IconoMenu id="diario" />
              Diario
            </button>
            <button type="button" className="toque" aria-current={enVivo ? 'page' : undefined}>
              <IconoMenu id="mas" />
              Más
            </button>
          </nav>
        ))}
      </Grupo>
    </main>
  )
}

function Grupo({ nombre, children }: { nombre: string; children: ReactNode }) {
  return (
    <>
      <Etiqueta como="h2">{nombre}</Etiqueta>
      {children}
    </>
  )
}

createRoot(document.getElementById('raiz') as HTMLElement).render(
  <StrictMode>
    <Muestrario />
  </StrictMode>,
)
