export type Credential = {username: string; password: string};

/** Secrets, one entry a service. Every operation rejects when the phone refuses it. */
export type Credentials = {
  read(service: string): Promise<Credential | null>;
  write(service: string, credential: Credential): Promise<void>;
  remove(service: string): Promise<void>;
};
