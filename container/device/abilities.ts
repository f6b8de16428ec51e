import type { NativeObject } from "../bridge/native.ts";

type Methods = Record<string, (value: any) => unknown>;

/** Some of a service's methods, kept in a file of their own; `this` is the service. */
export const abilities = <T extends Methods>(methods: T & ThisType<NativeObject>): T => methods;
