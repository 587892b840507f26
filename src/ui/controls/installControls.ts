/*
 * Runs on import and exports nothing: it hands the toolkit the control classes, some under a kind
 * name and some as parts, so the platform side need not import them from here.
 */
import { parts, registerKind } from '../../platform/toolkit/kinds';
import { registerToolkit } from '../../platform/toolkit/registerToolkit';
import { GDisplayImage } from './GDisplayImage';
import { GGraph } from './GGraph';
import { GInputProcessor } from './GInputProcessor';
import { GLabel } from './GLabel';
import { GProgressBar } from './GProgressBar';
import { GRichTextField } from './GRichTextField';
import { GScrollPane } from './GScrollPane';
import { GTextInput } from './GTextInput';

// Whoever builds objects from packages imports this module: the toolkit then knows all kinds.
registerToolkit();
// The names are those that package forms give as kind.
registerKind('graph', GGraph);
registerKind('label', GLabel);
registerKind('progress', GProgressBar);
registerKind('richtext', GRichTextField);
registerKind('input', GTextInput);
parts.displayImage = GDisplayImage;
parts.scrollPane = GScrollPane;
parts.listenToInput = GInputProcessor.listen;
