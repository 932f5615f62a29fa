import {checkGround} from './checks/ground';
import {checkRecords} from './checks/records';
import {checkRoutes} from './checks/routes';
import type {Site} from './compiled';

/** Judges the compiled site; names each broken relation with its ids and numbers. */
export function checkSite(site: Site): string[] {
  const problems = [...checkRecords(site), ...checkGround(site)];
  // Routes need a graph whose links all have their nodes.
  return problems.length ? problems : checkRoutes(site);
}
