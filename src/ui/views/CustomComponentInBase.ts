/*
 * Binds a plain widget to a component of package 'base'.
 */
import { bound, view } from '../view';
import { CustomComponentBase } from './CustomComponentBase';

@view
export class CustomComponentInBase extends bound(CustomComponentBase, 'ui://base/CustomComponentInBase') {}
