/** Runs what blocks of the server name as the effect of a press. */
export type Handlers = {
  handlerAction: (handler: string, handlerProps?: Record<string, unknown>) => void;
};

let instance: Handlers | undefined;

/** None before the app's screens are there. */
export const getHandlers = () => instance;

export const setHandlers = (handlers?: Handlers) => {
  instance = handlers;
};
