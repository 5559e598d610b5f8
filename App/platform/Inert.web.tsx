import type {Inert as NativeInert} from './Inert';

/** `aria-hidden` alone leaves the keyboard its way to what is hidden. */
export const Inert: typeof NativeInert = ({isInert, children}) => (
  <div style={{display: 'contents'}} inert={isInert}>
    {children}
  </div>
);
