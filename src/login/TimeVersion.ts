import { Global } from '../core/Global';

export class TimeVersion {
  /** The moment of the build, as "2026年06月30日-15时08分44秒": a later one is the greater text. */
  static readonly time = Global.BUILD_HASH.replace(
    /^(\d+)-(\d+)-(\d+) (\d+):(\d+):(\d+).*/,
    '$1年$2月$3日-$4时$5分$6秒',
  );
}
