import {Fragment} from 'react';

/** Stands around a page of a navigator. Phones keep a covered one out of reach by themselves. */
export const InertWhileCovered = Fragment;
