/** Runs the actions that the server names, such as "navigate" or "modal". */
export type Handlers = {
  handlerAction: (handler: string, handlerProps?: Record<string, unknown>) => void;
};

let instance: Handlers | undefined;

/** The mounted handlers; none before the app has started. */
export const getHandlers = () => instance;

export const setHandlers = (handlers?: Handlers) => {
  instance = handlers;
};
