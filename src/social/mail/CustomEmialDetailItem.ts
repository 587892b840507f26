/*
 * Puts a mail's content into one label and fits the row to it.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** A mail's text, as high as it is long. */
@view
export class CustomEmialDetailItem extends bound(CustomComponentBase, 'ui://email/CustomEmialDetailItem', {
  CC_labelContent: GTextField,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(content: string): void {
    this.labelContent.text = content;
    // The height depends on the text, so it is read only after the text is set.
    this.height = this.labelContent.height;
  }
}
