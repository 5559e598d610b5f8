import type {Inert as NativeInert} from './Inert';

/** With `aria-hidden` alone, the keyboard could still reach the hidden content. */
export const Inert: typeof NativeInert = ({isInert, children}) => (
  <div style={{display: 'contents'}} inert={isInert}>
    {children}
  </div>
);
