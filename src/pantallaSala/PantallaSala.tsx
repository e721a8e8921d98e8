import type { PropsSala } from './tipos.ts'

export declare function PantallaSala(props: PropsSala): React.JSX.Element
