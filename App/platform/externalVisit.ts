/** A page of somebody else has led to an address. Only the sample shop has to be told; real ones hear of it by themselves. */
export const reportVisit = (_address: string): void => undefined;
