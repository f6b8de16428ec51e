/** Device functions of `util`; each file of this folder that serves `util` is named here. */
export {};
